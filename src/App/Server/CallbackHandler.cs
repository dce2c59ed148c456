using System.Globalization;
using Fletchwise.Ui.Sharing;
using Fletchwise.Ui.Timing;

namespace Fletchwise.App.Server;

/// <summary>Numbers the questions to the server, and brings each answer to whoever asked.</summary>
internal sealed class CallbackHandler : Singleton<CallbackHandler>
{
    private const int MostWaiting = 10;
    private const long PatienceMilliseconds = 10_000;

    private readonly Dictionary<string, CallbackInfo> mapper = [];

    /// <summary>The number of a question that was answered: all before it have arrived, too.</summary>
    public event Action<int>? Answered;

    /// <summary>Of the last question.</summary>
    public int nextID { get; private set; }

    public int Waiting => mapper.Count;

    /// <param name="callback">null: the answer doesn't matter</param>
    /// <returns>the number that the question goes out with</returns>
    public string Expect(Delegate? callback)
    {
        nextID++;
        var number = nextID.ToString(CultureInfo.InvariantCulture);
        if (callback is not null) mapper[number] = new CallbackInfo(callback, TimeUtils.GetTimestamp() + PatienceMilliseconds);
        return number;
    }

    /// <returns>false: its values don't fit who asked</returns>
    public bool handleCallback(Data data)
    {
        if (mapper.Count > MostWaiting) Purge(TimeUtils.GetTimestamp());
        if (int.TryParse(data.uuid, CultureInfo.InvariantCulture, out var number)) Answered?.Invoke(number);
        return !mapper.Remove(data.uuid, out var info) || Utility.Call(info.callback, data.args);
    }

    private void Purge(long now)
    {
        foreach (var (number, info) in mapper)
            if (info.deadTime <= now)
                mapper.Remove(number);
    }
}

using System.Collections.Concurrent;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Tmds.DBus.Protocol;

namespace ArclumeSDK.Linux;

/// <summary>
/// What Linux' Bluetooth service knows of radios and devices, as it told it last. The bus speaks on a thread of its own: all that
/// it says waits in one queue, in order, until <see cref="Advance"/>. So nothing else here needs a lock.
/// </summary>
internal sealed class Bluez : IDisposable
{
    public const string Radio = "org.bluez.Adapter1", Device = "org.bluez.Device1";
    public const string Service = "org.bluez.GattService1", Characteristic = "org.bluez.GattCharacteristic1";

    private const string Name = "org.bluez", Bus = "org.freedesktop.DBus", ObjectManager = Bus + ".ObjectManager";
    private const string Denied = Bus + ".Error.AccessDenied";
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(5);
    private static readonly Dictionary<string, VariantValue> Nothing = [];

    public delegate void Arguments(ref MessageWriter writer);

    private delegate void Content(ref Reader reader, string path);

    private readonly ConcurrentQueue<Action> news = new();
    private readonly Dictionary<(string Path, string Interface), Dictionary<string, VariantValue>> things = [];
    private readonly CancellationTokenSource end = new();
    private readonly Log log;
    private DBusConnection? bus; // null: not connected
    private string trouble = ""; // as it was told last

    public Bluez(Log log)
    {
        this.log = log;
        _ = Task.Run(Listen);
    }

    public BluezState State { get; private set; }

    /// <summary>The object at this path has changed, has come or is gone; told once for each change.</summary>
    public event Action<string>? Changed;

    /// <summary>A characteristic's bytes. They are the listener's to keep.</summary>
    public event Action<string, byte[]>? Notified;

    public void Advance()
    {
        // Only what waits here now: a listener that asks for more must not keep the frame from ending.
        for (var left = news.Count; left > 0 && news.TryDequeue(out var next); left--) next();
    }

    public IEnumerable<string> PathsOf(string @interface, string below = "/")
        => things.Keys.Where(key => key.Interface == @interface && key.Path.StartsWith(below, StringComparison.Ordinal))
            .Select(static key => key.Path).Order(StringComparer.Ordinal);

    public bool Has(string path, string @interface) => things.ContainsKey((path, @interface));

    public bool Is(string path, string @interface, string property)
        => Find(path, @interface, property) is { Type: VariantValueType.Bool } value && value.GetBool();

    /// <summary>null: it has none</summary>
    public int? Number(string path, string @interface, string property)
        => Find(path, @interface, property) is { Type: VariantValueType.Int16 } value ? value.GetInt16() : null;

    /// <summary>Empty: it has none.</summary>
    public string Text(string path, string @interface, string property) => Find(path, @interface, property) switch
    {
        { Type: VariantValueType.String } value => value.GetString(),
        { Type: VariantValueType.ObjectPath } value => value.GetObjectPathAsString(),
        _ => "",
    };

    /// <summary>What it said of this no longer holds. It may say so anew.</summary>
    public void Forget(string path, string @interface, string property)
        => things.GetValueOrDefault((path, @interface))?.Remove(property);

    /// <summary>Asks the service to do something.</summary>
    /// <param name="answered">in <see cref="Advance"/>, with the name of the error; null: it was done</param>
    /// <param name="signature">of what <paramref name="write"/> adds to the call</param>
    /// <returns>ends with the answer, and never fails</returns>
    public Task Call(
        string path, string @interface, string method, Action<string?>? answered = null, string? signature = null,
        Arguments? write = null)
    {
        if (bus is not { } open)
        {
            news.Enqueue(() => answered?.Invoke(Name + ".Error.NotReady"));
            return Task.CompletedTask;
        }

        return Answer(open.CallMethodAsync(Message(open, path, @interface, method, signature, write)), method, answered);
    }

    public void Dispose()
    {
        end.Cancel();
        bus?.Dispose();
    }

    private async Task Answer(Task call, string method, Action<string?>? answered)
    {
        string? error = null;
        try { await call.ConfigureAwait(false); }
        catch (Exception exception)
        {
            error = exception is DBusErrorReplyException reply ? $"{reply.ErrorName}: {reply.ErrorMessage}" : exception.Message;
            news.Enqueue(() => log.Info($"[Bluetooth] {method} failed: {error}"));
        }

        if (answered is not null) news.Enqueue(() => answered(error));
    }

    private static MessageBuffer Message(
        DBusConnection open, string path, string @interface, string method, string? signature = null, Arguments? write = null)
    {
        var writer = open.GetMessageWriter();
        try
        {
            // A game starts no service that the machine's owner left out.
            writer.WriteMethodCallHeader(Name, path, @interface, method, signature, MessageFlags.NoAutoStart);
            write?.Invoke(ref writer);
            return writer.CreateMessage();
        }
        finally { writer.Dispose(); }
    }

    /// <summary>Stays on the bus, and comes back to it.</summary>
    private async Task Listen()
    {
        while (!end.IsCancellationRequested)
        {
            try
            {
                if (DBusAddress.System is not { } address) throw new DBusConnectFailedException("This machine has no system bus");
                using var open = new DBusConnection(address);
                await open.ConnectAsync().ConfigureAwait(false);
                news.Enqueue(() => bus = open);
                await Watch(open).ConfigureAwait(false);
                await Ask(open).ConfigureAwait(false);
                await open.DisconnectedAsync().ConfigureAwait(false);
            }
            catch (DBusExceptionBase exception)
            {
                news.Enqueue(() => Tell("No system bus: " + exception.Message));
            }

            news.Enqueue(() =>
            {
                bus = null;
                Forget(BluezState.Absent);
            });
            await Task.Delay(Rest, end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    // Whatever arrives is put into the queue while it is read: that is the only place where calls and signals are in order.
    private async Task Watch(DBusConnection open)
    {
        await On(Bus, Bus, "NameOwnerChanged", (ref Reader reader, string _) =>
        {
            reader.ReadString();
            reader.ReadString();
            AskAnew(open, isHere: reader.ReadString() != "");
        }, first: Name).ConfigureAwait(false);
        await On(Name, ObjectManager, "InterfacesAdded", (ref Reader reader, string _) =>
        {
            var (path, added) = (reader.ReadObjectPathAsString(), ReadInterfaces(ref reader));
            news.Enqueue(() => Add(path, added));
        }).ConfigureAwait(false);
        await On(Name, ObjectManager, "InterfacesRemoved", (ref Reader reader, string _) =>
        {
            var (path, gone) = (reader.ReadObjectPathAsString(), reader.ReadArrayOfString());
            news.Enqueue(() => Remove(path, gone));
        }).ConfigureAwait(false);
        await On(Name, Bus + ".Properties", "PropertiesChanged", (ref Reader reader, string path) =>
        {
            var (@interface, changed, gone) =
                (reader.ReadString(), reader.ReadDictionaryOfStringToVariantValue(), reader.ReadArrayOfString());
            news.Enqueue(() => Change(path, @interface, changed, gone));
        }).ConfigureAwait(false);

        ValueTask<IDisposable> On(string sender, string @interface, string signal, Content read, string? first = null)
            => open.AddMatchAsync(
                new MatchRule
                {
                    Type = MessageType.Signal, Sender = sender, Interface = @interface, Member = signal, Arg0 = first,
                },
                (message, _) =>
                {
                    var reader = message.GetBodyReader();
                    read(ref reader, message.PathAsString ?? "/");
                    return true;
                },
                static _ => { },
                emitOnCapturedContext: false);
    }

    /// <summary>The service was started, or has ended: nothing that it said before holds.</summary>
    private void AskAnew(DBusConnection open, bool isHere)
    {
        news.Enqueue(() => Forget(isHere ? BluezState.Asking : BluezState.Absent));
        if (isHere) _ = Ask(open);
    }

    private async Task Ask(DBusConnection open)
    {
        try
        {
            await open.CallMethodAsync(Message(open, "/", ObjectManager, "GetManagedObjects"), (message, _) =>
            {
                var reader = message.GetBodyReader();
                var all = new List<(string, Dictionary<string, Dictionary<string, VariantValue>>)>();
                for (var end = reader.ReadDictionaryStart(); reader.HasNext(end);)
                    all.Add((reader.ReadObjectPathAsString(), ReadInterfaces(ref reader)));
                news.Enqueue(() =>
                {
                    State = BluezState.Here;
                    foreach (var (path, interfaces) in all) Add(path, interfaces);
                });
                return true;
            }).ConfigureAwait(false);
        }
        catch (DBusErrorReplyException refusal)
        {
            news.Enqueue(() =>
            {
                Tell($"{refusal.ErrorName}: {refusal.ErrorMessage}");
                Forget(refusal.ErrorName == Denied ? BluezState.Refused : BluezState.Absent);
            });
        }
    }

    private static Dictionary<string, Dictionary<string, VariantValue>> ReadInterfaces(ref Reader reader)
    {
        var interfaces = new Dictionary<string, Dictionary<string, VariantValue>>();
        for (var end = reader.ReadDictionaryStart(); reader.HasNext(end);)
            interfaces[reader.ReadString()] = reader.ReadDictionaryOfStringToVariantValue();
        return interfaces;
    }

    private VariantValue? Find(string path, string @interface, string property)
    {
        if (things.GetValueOrDefault((path, @interface), Nothing).TryGetValue(property, out var value)) return value;
        return null;
    }

    private void Add(string path, Dictionary<string, Dictionary<string, VariantValue>> interfaces)
    {
        foreach (var (name, properties) in interfaces) things[(path, name)] = properties;
        Changed.Tell(path);
    }

    private void Remove(string path, string[] interfaces)
    {
        foreach (var name in interfaces) things.Remove((path, name));
        Changed.Tell(path);
    }

    private void Change(string path, string @interface, Dictionary<string, VariantValue> changed, string[] gone)
    {
        if (@interface == Characteristic && changed.TryGetValue("Value", out var value))
        {
            if (value.Type == VariantValueType.Array) Notified.Tell(path, value.GetArray<byte>());
            return;
        }

        if (!things.TryGetValue((path, @interface), out var properties)) return;
        foreach (var (name, next) in changed) properties[name] = next;
        foreach (var name in gone) properties.Remove(name);
        Changed.Tell(path);
    }

    /// <summary>Whoever has no Bluetooth reads it once, not every few seconds.</summary>
    private void Tell(string next)
    {
        if (next != trouble) log.Info("[Bluetooth] " + next);
        trouble = next;
    }

    private void Forget(BluezState next)
    {
        State = next;
        var paths = things.Keys.Select(static key => key.Path).Distinct().ToList();
        things.Clear();
        foreach (var path in paths) Changed.Tell(path);
    }
}

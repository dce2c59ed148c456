using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Npgsql;

namespace Fletchwise.Staging.Setbacks;

/// <summary>Stands before a PostgreSQL, and lets one statement fail, or one line that begins.</summary>
public sealed class StumblingDatabase : IDisposable
{
    private const int Cancel = 80877102, Encrypt = 80877103, EncryptOtherwise = 80877104; // in place of a version
    private const string Again = "DO $$ BEGIN RAISE 'It met another one' USING ERRCODE = 'serialization_failure'; END $$";

    private readonly TcpListener door = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource end = new();
    private readonly NpgsqlConnectionStringBuilder real;
    private readonly Mishap mishap;
    private string words = "";
    private int left = int.MaxValue;

    /// <param name="database">where it really is; it lets everybody in who comes from this machine</param>
    public StumblingDatabase(string database, Mishap mishap)
    {
        (real, this.mishap) = (new(database), mishap);
        door.Start();
        _ = Task.Run(Serve);
    }

    /// <summary>Hears whose statement it was that failed.</summary>
    public event Action<string>? Failed;

    public bool HasFailed => Volatile.Read(ref left) < 0;

    /// <summary>The way to it, for somebody who waits two seconds for an answer.</summary>
    public string AddressFor(string name) => new NpgsqlConnectionStringBuilder(real.ConnectionString)
    {
        Host = "127.0.0.1", Port = ((IPEndPoint)door.LocalEndpoint).Port, CommandTimeout = 2, ApplicationName = name,
    }.ConnectionString;

    /// <param name="step">how many are done before; null: all are</param>
    /// <param name="about">only statements with these words count</param>
    public void Fail(int? step, string about = "")
    {
        words = about;
        Volatile.Write(ref left, step ?? int.MaxValue);
    }

    public void Dispose()
    {
        end.Cancel();
        door.Dispose();
    }

    private async Task Serve()
    {
        try
        {
            while (true) _ = Join(await door.AcceptTcpClientAsync(end.Token));
        }
        catch (Exception closed) when (closed is OperationCanceledException or SocketException) { /* nobody comes any more */ }
    }

    private async Task Join(TcpClient asking)
    {
        using var database = new TcpClient { NoDelay = true };
        using (asking)
        {
            asking.NoDelay = true;
            try
            {
                await database.ConnectAsync(real.Host!, real.Port, end.Token);
                await Carry(asking.GetStream(), database.GetStream());
            }
            catch (Exception gone) when (gone is IOException or SocketException or OperationCanceledException)
            {
                /* one of them has ended it */
            }
        }
    }

    private async Task Carry(NetworkStream asking, NetworkStream database)
    {
        var (begins, name) = (true, "");
        var question = new List<byte>();
        while (await Read(asking, hasKind: !begins) is { } frame)
        {
            var kind = begins ? BinaryPrimitives.ReadInt32BigEndian(frame.AsSpan(4)) : frame[0];
            if (begins && kind is Encrypt or EncryptOtherwise)
            {
                await asking.WriteAsync("N"u8.ToArray(), end.Token);
                continue;
            }

            if (begins) name = Encoding.UTF8.GetString(frame).Split("application_name\0")[^1].Split('\0')[0];
            question.AddRange(frame);
            if (!begins && kind is not ('S' or 'Q' or 'X')) continue; // more belongs to it

            byte[] whole = [.. question];
            question.Clear();
            // What goes before a statement, as the beginning of a transaction, is a part of it.
            var isStep = begins ? kind != Cancel : kind == 'S' || (kind == 'Q' && frame.AsSpan(5).StartsWith("COMMIT"u8));
            var fails = isStep && Encoding.UTF8.GetString(whole).Contains(words) && Interlocked.Decrement(ref left) == -1;
            if (fails)
            {
                if (mishap == Mishap.Unheard) return;
                if (mishap == Mishap.Lost) await Task.Delay(Timeout.Infinite, end.Token);
                if (mishap == Mishap.Ended || (mishap == Mishap.Refused && begins))
                {
                    await asking.WriteAsync(Error(begins ? "53300" : "57P01"), end.Token);
                    return;
                }

                if (mishap == Mishap.Refused) whole = Frame('Q', Again + '\0');
            }

            await database.WriteAsync(whole, end.Token);
            if (kind is Cancel or 'X') return;

            begins = false;
            var answer = new List<byte>();
            while (await Read(database, hasKind: true) is { } part)
            {
                answer.AddRange(part);
                if (part[0] == 'Z') break;
            }

            if (fails) Failed?.Invoke(name);
            if (fails && mishap is Mishap.Untold or Mishap.Orphaned) return;
            if (fails && mishap == Mishap.AnswerLost) await Task.Delay(Timeout.Infinite, end.Token);
            await asking.WriteAsync(answer.ToArray(), end.Token);
        }
    }

    private static byte[] Error(string code) => Frame('E', $"SFATAL\0VFATAL\0C{code}\0MNot now\0\0");

    private static byte[] Frame(char kind, string text)
    {
        var frame = Encoding.UTF8.GetBytes($"{kind}    {text}");
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(1), frame.Length - 1);
        return frame;
    }

    /// <param name="hasKind">the first one of a line has none</param>
    /// <returns>null: the line has ended</returns>
    private async Task<byte[]?> Read(NetworkStream from, bool hasKind)
    {
        var head = new byte[hasKind ? 5 : 4];
        if (await from.ReadAtLeastAsync(head, head.Length, throwOnEndOfStream: false, end.Token) < head.Length) return null;

        var frame = new byte[BinaryPrimitives.ReadInt32BigEndian(head.AsSpan(head.Length - 4)) + head.Length - 4];
        head.CopyTo(frame, 0);
        await from.ReadExactlyAsync(frame.AsMemory(head.Length), end.Token);
        return frame;
    }
}

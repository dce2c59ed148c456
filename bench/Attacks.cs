/*
 * Runs rounds of stress against the game's storage, network and frame loop until the minutes are
 * used up. A round kills a child process that is saving, floods a UDP link, then runs each entry
 * of the table of attacks; all of them take the round's seed except the flood. Each returns its
 * number of faults, and Run adds them up for the last line. The same program also plays the child:
 * started with the victim's word and a folder, it saves until its parent kills it.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Staging;

namespace Fletchwise.Bench;

/// <summary>
/// Attacks the game as the world would, and tells what was lost, what hung and what escaped: <c>Attacks SEED MINUTES</c>.
/// </summary>
public static class Attacks
{
    private const string VictimWord = "victim";
    /// <summary>
    /// Bounds one attack, and also the wait for the victim's first saved count.
    /// </summary>
    private const double HangSeconds = 60;
    private const double FloodSeconds = 1;
    private const double MostFrameMilliseconds = 250; // the machine may have more to do than this

    /// <summary>
    /// Run goes through these in order, and counts[i] belongs to the entry at i.
    /// </summary>
    private static readonly (string Name, Action<Attacker> Run)[] all =
    [
        ("stores", static attacker => attacker.BreakStore(times: 8)),
        ("calibrations", static attacker => attacker.BreakRecords(100)),
        ("radio", static attacker => attacker.BreakFrames(seconds: 60)),
        ("pictures", static attacker => attacker.BreakPictures(1000)),
        ("bytes", static attacker => attacker.BreakBytes(10_000)),
        ("messages", static attacker => attacker.BreakMessages(300)),
        ("clock", static attacker => attacker.JumpClock(30)),
    ];

    public static void Run()
    {
        // Has to come first: the child would otherwise begin attacks, and start children, of its
        // own.
        if (Environment.GetCommandLineArgs() is [.., VictimWord, var folder])
        {
            SaveForEver(folder);
            return;
        }

        // The first two finite numbers on the command line; 1 and 1 without them. "7 10" plays ten
        // minutes, with seed 7 in the first round and 8 in the second.
        var (seed, minutes) = Asked.SeedAnd(usual: 1);
        var start = Stopwatch.GetTimestamp();
        var counts = new int[all.Length];
        var kills = 0;
        var faults = 0;
        // The time is looked at only between rounds, so a round once begun is finished, even past
        // the limit.
        for (var round = 0; Stopwatch.GetElapsedTime(start).TotalMinutes < minutes; round++)
        {
            faults += Kill(seed + round) + Flood();
            kills++;
            for (var i = 0; i < all.Length; i++)
            {
                faults += Attack(all[i].Name, all[i].Run, seed + round);
                counts[i]++;
            }
        }

        var done = string.Join(", ", all.Select((attack, i) => $"{counts[i]} x {attack.Name}"));
        Console.WriteLine($"{kills} kills while saving and floods of messages, {done}");
        Console.WriteLine($"Lost, hung or escaped: {(faults == 0 ? "nothing" : faults)}");
    }

    private static int Attack(string name, Action<Attacker> run, int seed)
    {
        var attacker = new Attacker(seed);
        // On this thread: a stage belongs to one.
        using var watch = new Timer(_ =>
        {
            // Runs on a pool thread while the attack still holds its own, so the only way out is
            // to end the whole process. Disposing the timer when the attack returns calls this
            // off.
            Console.WriteLine($"HUNG in {name}, seed {seed}: {attacker.Deed}");
            Environment.Exit(1);
        }, null, TimeSpan.FromSeconds(HangSeconds), Timeout.InfiniteTimeSpan);
        run(attacker);
        foreach (var fault in attacker.Faults) Console.WriteLine($"FAULT in {name}, seed {seed}: {fault}");
        return attacker.Faults.Count;
    }

    /// <summary>Another process saves as fast as it can, and dies in the middle of it.</summary>
    private static int Kill(int seed)
    {
        var folder = Directory.CreateTempSubdirectory("killed-").FullName;
        try
        {
            using var victim = OtherSelf.Start(nameof(Attacks), VictimWord, folder);
            var said = 0;
            // A line that is no number, or the null at the end of the output, leaves the last
            // count standing.
            victim.OutputDataReceived += (_, line) => said = int.TryParse(line.Data, out var number) ? number : said;
            victim.BeginOutputReadLine();
            // Before the first count is saved there is nothing that could be lost.
            SpinWait.SpinUntil(() => said > 0 || victim.HasExited, TimeSpan.FromSeconds(HangSeconds));
            // A different delay for each seed lets the kill fall into different moments of a save.
            Thread.Sleep(new Dice(seed).Whole(0, 100));
            victim.Kill();
            // Without a time limit this also waits until the redirected output is read to its end,
            // so said no longer changes below.
            victim.WaitForExit();

            var log = new Log();
            var store = new Store(Path.Combine(folder, "store.json"), log);
            var (kept, text) = (store.Whole("Count"), store.Text("Text"));
            // More may be kept than was said, as the victim can die between saving and printing.
            // The text must be the one made from the kept count, so a mixture of two saves counts
            // as lost.
            if (kept >= said && said > 0 && text == TextOf(kept) && log.ErrorCount == 0) return 0;
            Console.WriteLine($"LOST, seed {seed}: {said} was saved, {kept} was kept, with {text.Length} letters");
            return 1;
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <summary>A program on this machine talks without end: no frame waits for it.</summary>
    private static int Flood()
    {
        using var stage = new Stage();
        using var other = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        int port;
        // Port 0 lets the system choose a free one; this socket closes again before the link takes
        // the port.
        using (var free = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0)))
            port = (free.Client.LocalEndPoint as IPEndPoint)?.Port ?? 0;
        using var game = new UdpLink(port, stage.MainQueue);
        var heard = 0;
        game.Received += (_, _) =>
        {
            heard++;
            Thread.SpinWait(1000);
        };
        var (start, longest) = (Stopwatch.GetTimestamp(), TimeSpan.Zero);
        var talk = Task.Run(() =>
        {
            var message = new byte[1000];
            while (Stopwatch.GetElapsedTime(start).TotalSeconds < FloodSeconds)
                other.Send(message, new IPEndPoint(IPAddress.Loopback, port));
        });
        // The flood runs on another thread for its second while frames are stepped here; the
        // slowest single frame decides.
        while (!talk.IsCompleted)
        {
            var before = Stopwatch.GetTimestamp();
            stage.Step(1 / 60f);
            if (Stopwatch.GetElapsedTime(before) is var frame && frame > longest) longest = frame;
        }

        // Hearing nothing is a fault too, since a flood that never arrived proves nothing.
        if (longest.TotalMilliseconds < MostFrameMilliseconds && heard > 0) return 0;
        Console.WriteLine($"HUNG: a frame took {longest.TotalMilliseconds:0} ms, and {heard} messages were heard");
        return 1;
    }

    private static void SaveForEver(string folder)
    {
        var store = new Store(Path.Combine(folder, "store.json"), new Log());
        for (var count = 1; ; count++)
        {
            store.Set("Count", count);
            store.Set("Text", TextOf(count));
            store.Flush();
            // Printed only after the flush, because the parent takes each printed count as saved.
            Console.WriteLine(count);
        }
    }

    /// <summary>
    /// Can be worked out from the count alone, so the parent needs no copy. Lengths rise by 37 and
    /// wrap below 50,000: count 1 gives 37 times "b", 1351 gives 49,987 letters and 1352 only 24.
    /// </summary>
    private static string TextOf(int count) => new((char)('a' + count % 26), count * 37 % 50_000);
}

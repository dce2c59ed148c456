using System.ComponentModel;
using System.Diagnostics;
using System.Text;
using Fletchwise.Engine.Application;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Desktop.Running;

/// <summary>Asks the desktop for what the game itself has no window for.</summary>
internal sealed class SystemShell(Log log) : IShell, IDisposable
{
    private const string PictureEndings = "*.png *.jpg *.jpeg";

    private bool startsAgain;

    /// <summary>Of the pages that the game wrote itself; null: none of them is shown</summary>
    public string? PagesFolder { get; set; }

    public void Open(string webAddress)
    {
        // Whatever else the system would open, a game has no business with it.
        if (Uri.TryCreate(webAddress, UriKind.Absolute, out var address)
            && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp || IsOwnPage(address)))
            Start(new ProcessStartInfo(NameOf(address)) { UseShellExecute = true })?.Dispose();
        else log.Error($"'{webAddress}' is no web address");
    }

    public FileChoice ChoosePicture(string title) => new(Task.Run(async () =>
    {
        using var dialog = Start(Dialog(title));
        if (dialog is null) return null;
        var path = (await dialog.StandardOutput.ReadToEndAsync()).Trim();
        return File.Exists(path) ? path : null;
    }));

    public void Restart()
    {
        startsAgain = true;
        Stage.Current.WantsToQuit = true;
    }

    /// <summary>Comes last: the new run needs the data folder of this one.</summary>
    public void Dispose()
    {
        if (!startsAgain || Environment.ProcessPath is not { } program) return;
        // The first argument names the program itself: only the general host wants to hear it.
        var isHosted = Path.GetFileNameWithoutExtension(program) == "dotnet";
        var start = new ProcessStartInfo(program);
        foreach (var argument in Environment.GetCommandLineArgs().Skip(isHosted ? 0 : 1)) start.ArgumentList.Add(argument);
        Start(start)?.Dispose();
    }

    private bool IsOwnPage(Uri address)
        => PagesFolder is not null && address is { IsFile: true, IsUnc: false } && address.LocalPath.EndsWith(".html")
            && Path.GetFullPath(address.LocalPath).StartsWith(Path.GetFullPath(PagesFolder) + Path.DirectorySeparatorChar);

    // Windows finds no file by its address where an accent or a Chinese letter stands in it, as in the name of a player's folder.
    private static string NameOf(Uri address) => address.IsFile ? address.LocalPath : address.AbsoluteUri;

    // The title goes through the environment: as part of a script it could say more than a title should.
    private static ProcessStartInfo Dialog(string title)
    {
        var start = new ProcessStartInfo
        {
            RedirectStandardOutput = true, StandardOutputEncoding = Encoding.UTF8, Environment = { ["TITLE"] = title },
        };
        if (OperatingSystem.IsWindows())
        {
            start.FileName = "powershell";
            foreach (var part in (string[])["-NoProfile", "-STA", "-Command", $$"""
                Add-Type -AssemblyName System.Windows.Forms
                [Console]::OutputEncoding = [Text.Encoding]::UTF8
                $dialog = New-Object Windows.Forms.OpenFileDialog
                $dialog.Title = $env:TITLE
                $dialog.Filter = 'Pictures|{{PictureEndings.Replace(' ', ';')}}'
                if ($dialog.ShowDialog() -eq 'OK') { $dialog.FileName }
                """]) start.ArgumentList.Add(part);
        }
        else if (OperatingSystem.IsMacOS())
        {
            start.FileName = "osascript";
            start.ArgumentList.Add("-e");
            start.ArgumentList.Add(
                "POSIX path of (choose file of type {\"public.image\"} with prompt (system attribute \"TITLE\"))");
        }
        else
        {
            // KDE brings one of its own, and often no other.
            var isKde = !HasProgram("zenity") && HasProgram("kdialog");
            var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
            start.FileName = isKde ? "kdialog" : "zenity";
            foreach (var part in isKde
                ? (string[])["--title", title, "--getopenfilename", home, $"Pictures ({PictureEndings})"]
                : ["--file-selection", $"--title={title}", $"--file-filter=Pictures | {PictureEndings}"])
                start.ArgumentList.Add(part);
        }

        return start;
    }

    private static bool HasProgram(string name) => (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':')
        .Any(folder => File.Exists(Path.Combine(folder, name)));

    private Process? Start(ProcessStartInfo start)
    {
        try { return Process.Start(start); }
        catch (Exception exception) when (exception is Win32Exception or InvalidOperationException)
        {
            log.Error($"'{start.FileName}' can't be started: {exception.Message}");
            return null;
        }
    }
}

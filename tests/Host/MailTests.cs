using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Fletchwise.Staging.Online;

namespace Fletchwise.Host.Tests;

public sealed class MailTests
{
    /// <summary>Some of them refuse letters without a number, and few know a domain with other letters.</summary>
    [Fact]
    public async Task ACodeGetsThroughOldMailServers()
    {
        using var mailServer = new TcpListener(IPAddress.Loopback, 0);
        mailServer.Start();
        var folder = Directory.CreateTempSubdirectory();
        var port = Ports.Take();
        string[] options =
        [
            Path.Combine(AppContext.BaseDirectory, "Fletchwise.Host.dll"), "--port", $"{port}", "--openport", "0",
            "--database", Path.Combine(folder.FullName, "server.db"), "--mail", $"smtp://{mailServer.LocalEndpoint}",
        ];
        using var program = Process.Start(new ProcessStartInfo("dotnet", options) { RedirectStandardOutput = true })!;
        try
        {
            await program.StandardOutput.ReadLineAsync(); // ready
            using var http = new HttpClient();
            using var form = new FormUrlEncodedContent([new("email", "info@müller.example")]);
            var answer = http.PostAsync($"http://127.0.0.1:{port}{Club.GatePath}/emailValidate/sendEmailValidateCode", form);

            var heard = await Take(mailServer);
            Assert.Contains("RCPT TO:<info@xn--mller-kva.example>", heard);
            Assert.Contains(heard, static line => line.StartsWith("Message-Id: <", StringComparison.OrdinalIgnoreCase));
            Assert.Contains("\"code\":0", await (await answer).Content.ReadAsStringAsync());
        }
        finally
        {
            program.Kill();
            await program.WaitForExitAsync();
            folder.Delete(recursive: true);
        }
    }

    /// <returns>all lines of the first who brings a letter</returns>
    private static async Task<List<string>> Take(TcpListener server)
    {
        using var end = new CancellationTokenSource(Outside.LongestAnswer);
        using var visitor = await server.AcceptTcpClientAsync(end.Token);
        using var reader = new StreamReader(visitor.GetStream());
        await using var writer = new StreamWriter(visitor.GetStream()) { NewLine = "\r\n", AutoFlush = true };
        var (heard, isLetter) = (new List<string>(), false);
        await writer.WriteLineAsync("220 mail.example");
        while (await reader.ReadLineAsync() is { } line)
        {
            heard.Add(line);
            if (line == ".") isLetter = false;
            if (isLetter) continue;
            isLetter = line == "DATA";
            await writer.WriteLineAsync(line.StartsWith("EHLO", StringComparison.Ordinal) ? "250-mail.example\r\n250 SMTPUTF8"
                : isLetter ? "354 Go on"
                : "250 Done");
        }

        return heard;
    }
}

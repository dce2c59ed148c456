using System.Diagnostics;

namespace Fletchwise.Host.Tests;

public sealed class OptionTests
{
    [Theory]
    [InlineData("--openprt 0", "There is no option 'openprt'")]
    [InlineData("--needcontact", "There is no option 'needcontact'")]
    [InlineData("--openport", "--openport needs a value")]
    [InlineData("--database=", "--database needs a value")]
    [InlineData("--proxies 10.0.0.0/99", "IP network")]
    [InlineData("--drills 18,3,2", "four numbers")]
    [InlineData("--nodeport 99999", "no port 99999")]
    [InlineData("--rooms two.example.org", "leads no game here")]
    [InlineData("--mail mail.example.org:587", "no mail server")]
    [InlineData("--mail smtp://club@example.org:a/b#c@mail.example.org:587 --database Hst=db", "hst")]
    [InlineData("--mostnewcomersperday 0", "1 or more")]
    [InlineData("--port 0 --openport 0 --database Fletchwise.Host.dll/server.db", "can't be opened")]
    [InlineData("--port 0 --openport 0 --database Host=127.0.0.1;Port=1", "can't be opened")]
    public async Task WhatItDoesNotUnderstandOpensNoDoor(string options, string complaint)
    {
        var host = Path.Combine(AppContext.BaseDirectory, "Fletchwise.Host.dll");
        var start = new ProcessStartInfo("dotnet", [host, .. options.Split(' ')])
        {
            RedirectStandardError = true, WorkingDirectory = AppContext.BaseDirectory,
        };
        using var program = Process.Start(start)!;
        Assert.Contains(complaint, await program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        Assert.Equal(2, program.ExitCode);
    }
}

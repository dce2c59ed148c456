using System.Diagnostics;

namespace Fletchwise.Host.Tests;

public sealed class OptionTests
{
    [Theory]
    [InlineData("--openprt 0", "There is no option 'openprt'")]
    [InlineData("--openport", "--openport needs a value")]
    [InlineData("--proxies 10.0.0.0/99", "IP network")]
    public async Task WhatItDoesNotUnderstandOpensNoDoor(string options, string complaint)
    {
        var host = Path.Combine(AppContext.BaseDirectory, "Fletchwise.Host.dll");
        var start = new ProcessStartInfo("dotnet", [host, .. options.Split(' ')])
        {
            RedirectStandardError = true,
        };
        using var program = Process.Start(start)!;
        Assert.Contains(complaint, await program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        Assert.Equal(2, program.ExitCode);
    }
}

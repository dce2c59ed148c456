using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Play.Tests;

/// <summary>For all evenings and parts: <c>dotnet run --project bench -c Release LostParts</c>.</summary>
public sealed class LostPartTests
{
    [Theory]
    [InlineData("registration", 5)] // that the account is made
    [InlineData("friends", 2)] // that somebody is asked
    public void WhatIsLostOnceIsMissedByNobody(string evening, int part)
        => Assert.Equal(Evening.Play(evening, LineTrouble.Break), Evening.Play(evening, LineTrouble.Break, part));
}

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>A number in a radar chart.</summary>
/// <param name="Desc">its name</param>
/// <param name="Words">as it is written below its name</param>
/// <param name="StageValues">from the worst to the best; they fall where less is better</param>
public readonly record struct GraphData(string Desc, string Words, float Value, IReadOnlyList<float>? StageValues)
{
    /// <summary>How good it is, from 0 to 1: each stage that it passes is an equal part of the way.</summary>
    public float Rate
    {
        get
        {
            if (StageValues is not { Count: >= 2 } stages || !float.IsFinite(Value)) return 0;
            var passed = 0f;
            for (var i = 1; i < stages.Count; i++)
                if (stages[i] != stages[i - 1])
                    passed += Math.Clamp((Value - stages[i - 1]) / (stages[i] - stages[i - 1]), 0, 1);
            return passed / (stages.Count - 1);
        }
    }
}

namespace Fletchwise.Engine.Scenes;

/// <summary>A thing that everybody shares while one stage runs: made on first use, and made afresh for the next stage.</summary>
public sealed class PerStage<T>(Func<T> make) where T : class
{
    private Stage? stage;
    private T? value;

    public T Value
    {
        get
        {
            if (value is null || stage != Stage.Current) Value = make();
            return value;
        }

        [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(value))]
        set => (stage, this.value) = (Stage.Current, value);
    }
}

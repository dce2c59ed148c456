using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Animation;

/// <summary>
/// Moves a body from state to state as the game's parameters ask for it. It starts afresh whenever it is switched on.
/// </summary>
[Order(Actor.Order)]
public sealed class StateMachine : Component
{
    [NotCopied] private StateLayer[] layers = [];

    /// <summary>A mark of the lowest layer's motion has come.</summary>
    public event Action<string>? Reached;

    /// <summary>From the lowest up; of those that have weight, the highest shows.</summary>
    public IReadOnlyList<StateGraph> Layers { get; init; } = [];

    [field: NotCopied]
    public Parameters Parameters { get; } = new();

    public float Speed { get; set; } = 1;

    /// <summary>Where the lowest layer is.</summary>
    public string State => layers.Length > 0 ? layers[0].State.Name : "";

    /// <summary>Of the present state: 1 and more, it has ended or gone round.</summary>
    public float Progress => layers.Length > 0 ? layers[0].Progress : 0;

    public bool IsIn(string state) => State == state;

    /// <param name="share">of the new state, until it has taken over</param>
    public void CrossFade(string state, float share = 0.1f, int layer = 0) => layers[layer].Enter(state, share);

    public void Play(string state, float progress = 0, int layer = 0)
    {
        layers[layer].Enter(state, 0, progress);
        Show();
    }

    public void SetWeight(int layer, float weight) => layers[layer].Weight = weight;

    protected internal override void OnEnabled()
    {
        Parameters.Clear();
        layers = new StateLayer[Layers.Count];
        for (var i = 0; i < layers.Length; i++) layers[i] = new StateLayer(Layers[i], GameObject) { Weight = i == 0 ? 1 : 0 };
        Show();
    }

    protected internal override void OnAfterFrame()
    {
        for (var i = 0; i < layers.Length; i++)
            layers[i].Advance(Clock.FrameSeconds * Speed, Parameters, i == 0 ? Reached : null);
        Show();
    }

    private void Show()
    {
        for (var i = layers.Length - 1; i >= 0; i--)
        {
            if (layers[i].Weight <= 0) continue;
            layers[i].Show();
            return;
        }
    }
}

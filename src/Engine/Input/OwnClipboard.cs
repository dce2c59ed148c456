namespace Fletchwise.Engine.Input;

/// <summary>Serves where there is no window whose system would have one.</summary>
public sealed class OwnClipboard : IClipboard
{
    public string Text { get; set; } = "";
}

namespace Fletchwise.Engine.Input;

/// <summary>Where text waits between copying and pasting.</summary>
public interface IClipboard
{
    string Text { get; set; }
}

using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.App.Texts;

/// <summary>The picture that an element shows in one language.</summary>
/// <param name="size">of the element, where it goes by the picture</param>
public sealed record LanguageImage(LanguageEnum language, Sprite? sprite, Vector2 size = default);

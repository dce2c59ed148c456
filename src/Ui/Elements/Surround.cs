using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>What an element finds where it comes to stand; its look goes by that.</summary>
/// <param name="IsOnCard">on a card nothing throws a shadow: buttons have a frame instead</param>
/// <param name="Side">on which side writing stands</param>
/// <param name="Flow">along which axis it is one of several in a row; null: it has a <see cref="Place"/> of its own</param>
public readonly record struct Surround(
    Theme Theme, bool IsOnCard = false, Alignment Side = Alignment.MiddleLeft, Axis? Flow = null);

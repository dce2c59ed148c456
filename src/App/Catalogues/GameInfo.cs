using Fletchwise.Engine.Canvases;

namespace Fletchwise.App.Catalogues;

/// <summary>How a game is shown in results and lists.</summary>
/// <param name="name">for developers; players read the text of <paramref name="textId"/></param>
/// <param name="texture2D">null: the picture is missing</param>
public sealed record GameInfo(int gameType, string name, string textId, int languageType, string path, Sprite? texture2D);

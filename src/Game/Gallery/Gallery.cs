/*
 * Shows one page at a time out of a list of builders. When created, it puts up a title canvas and
 * shows the page numbered `first`; after that, the left and right arrows go through Show, which
 * destroys the old page before it builds the next and rewrites the title.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>Pages that show models, movements and effects on their own. The arrow keys turn them.</summary>
internal sealed class Gallery(IReadOnlyList<(string Title, Func<GameObject> Build)> pages, int first) : Component
{
    private int shown;
    private GameObject? page;
    private Text? title;

    protected override void OnCreated()
    {
        title = new Text { FontSize = 28, IsBold = true, Alignment = Alignment.MiddleCenter };
        _ = new GameObject("Title", new RectTransform())
        {
            With = [new CanvasScaler(), new Canvas()],
            Children =
            [
                new GameObject("Text", RectTransform.Standing(Alignment.UpperCenter, 900, 60, 0, -16)) { With = [title] },
            ],
        };
        Show(first);
    }

    protected override void OnFrame()
    {
        if (Stage.Input.WasPressed(Key.Right)) Show(shown + 1);
        if (Stage.Input.WasPressed(Key.Left)) Show(shown - 1);
    }

    private void Show(int number)
    {
        // The second remainder brings negative numbers back into range: with 5 pages, -1 % 5 is
        // -1, and (-1 + 5) % 5 is 4, the last page, while 5 gives 0. The list must not be empty.
        shown = (number % pages.Count + pages.Count) % pages.Count;
        page?.Destroy();
        page = Stage.Build(pages[shown].Build);
        if (title is not null) title.Content = $"< {shown + 1}  {pages[shown].Title} >";
    }
}

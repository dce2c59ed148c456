using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Widgets.Jigsaw;

namespace Fletchwise.Staging;

public static class Puzzles
{
    /// <summary>Lets the piece run, and stops it over the gap.</summary>
    public static void SolvePuzzle(this GameStage game)
    {
        var (jigsaw, handle) = (game.Find<ValidateJigsaw>(), game.Find<ValidateJigsawDragBar>());
        game.Advance(0.1f);
        Press();
        game.Wait(jigsaw.IsFit, mostSeconds: 9);
        Press();
        game.Wait(() => !jigsaw.Exists(), mostSeconds: 2);

        void Press() => game.Stage.Pointers.Deliver(handle.GameObject, PointerAct.Click, new PointerEvent());
    }
}

using System.Numerics;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Guide;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>Points at what a new player needs first.</summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_HomeViewTip)]
public sealed class HomeView_Tip : ViewBase, MenuBackInterface
{
    private const float AboveButtonUnits = 64;

    // What can be played without a controller stays inviting.
    private const float ShadeAlpha = 0.3f;

    private readonly Toast connectObj = new()
    {
        Key = "home_tip_connect", Icon = Icons.Down, Tone = Tone.Gold, Place = Place.At(Alignment.LowerLeft),
    };

    private readonly HollowOutMask mask;
    private Element? covered; // null: nothing

    public HomeView_Tip() => mask = new HollowOutMask
    {
        isTargetRectCanThrough = false, Alpha = ShadeAlpha, Beats = false, Pressed = Press,
    };

    private Element[] tipObjList => [connectObj];

    public void setHomeTip(int index)
    {
        if (index == 0 && Stage.Find(HomeView_BottomBarView.IconConnect) is { Transform: RectTransform button }) PointAt(button);
        for (var i = 0; i < tipObjList.Length; i++) tipObjList[i].IsVisible = i == index;
    }

    /// <summary>What its words lie over steps aside: else its edges peep out beside them.</summary>
    public void TakePlaceOf(Element? element)
    {
        covered = element;
        covered?.IsVisible = false;
    }

    bool MenuBackInterface.OnMenuBack()
    {
        OnClick_Back();
        return true;
    }

    public void OnClick_Back()
    {
        Shade.Linger(Sheets.OrderAbove(this), ShadeAlpha / Theme.Scrim.A);
        ViewManager2.HideView(ViewManager2.Path_HomeViewTip);
    }

    protected override Element Build() => new Area { Children = [mask, connectObj] };

    protected override void OnEnabled() => OpenPages.All.Add(this);

    protected override void OnDisabled()
    {
        OpenPages.All.Remove(this);
        covered.Alive()?.IsVisible = true;
    }

    // Whoever has only keys is held up by it, too, and whoever has switched on his bow meanwhile can't shoot it away.
    protected override void OnFrame()
    {
        if (BluetoothStatus.IsAllConnected() || Stage.Input.Take(Key.Return) || Stage.Input.Take(Key.Space)) OnClick_Back();
    }

    /// <summary>A press anywhere closes it, and one on what it points at leads there at once.</summary>
    private void Press()
    {
        OnClick_Back();
        if (mask.Target is { } place && place.GameObject.Get<Button>() is { } button
            && place.Contains(Stage.Input.Pointer, button.Canvas?.Viewer)) button.Invoke();
    }

    private void PointAt(RectTransform button)
    {
        // It was made a moment ago, and has no size yet.
        Stage.Canvases.Rebuild();
        mask.Target = button;
        var rect = connectObj.Rect;
        rect.Pivot = new Vector2(0.5f, 0);
        rect.Position = button.ToWorld(new Vector3(button.Rect.Centre + new Vector2(0, AboveButtonUnits), 0));
    }
}

using System.Numerics;
using Fletchwise.Engine.Input;
using Fletchwise.Menus.Guide;
using Fletchwise.Menus.Home;
using Fletchwise.Menus.Tests.Home;

namespace Fletchwise.Menus.Tests.Guide;

public sealed class GuideTests
{
    /// <summary>With the mouse there are no sensors to show: three steps at home, two to look at, and the first game.</summary>
    [Theory]
    [InlineData("mouse")]
    [InlineData("keys")]
    [InlineData("aim")]
    public void ItLeadsToTheFirstGameThroughItsHole(string way)
    {
        using var visitor = new Visitor();
        var game = visitor.Game;
        game.Advance(2);
        App.Navigation.ViewMgr.Instance.ShowView<NewUserGuider>();
        game.Advance(0.5f);

        var goal = game.PlaceOf("home_all-games");
        foreach (var place in new[] { "BtnOK", "BtnOK", "Connect_BLE_Connect", "IconConnect", "BtnOK", "BtnOK" })
        {
            Click(goal);
            Assert.Null(GameStartView.ins);
            Press(game.PlaceOf(place));
        }

        Press(goal);
        Assert.NotNull(GameStartView.ins);
        Assert.Null(NewUserGuider.ins);
        Assert.Equal(Device.Linking.BluetoothStatusEnum.ConnectSuccess, Device.Linking.BluetoothAim.ins?.status);
        Assert.DoesNotContain(game.Logged, static line => line.StartsWith("The guide leaves out", StringComparison.Ordinal));

        void Press(Vector2 place)
        {
            if (way == "mouse") Click(place);
            else if (way == "keys")
            {
                game.Stage.Input.PutDownMouse();
                game.Advance(0.5f);
                game.Stage.Input.Press(Key.Return);
                game.Stage.Input.Release(Key.Return);
            }
            else
            {
                game.Controller.PointAt(place.X / game.Stage.Screen.Width, 1 - place.Y / game.Stage.Screen.Height);
                game.Advance(2);
                game.Controller.Shoot();
            }

            game.Advance(1.2f);
        }

        void Click(Vector2 place)
        {
            game.Stage.Input.Move(place);
            game.Advance(0.1f);
            game.Stage.Input.Press();
            game.Advance(0.1f);
            game.Stage.Input.Release();
            game.Advance(0.1f);
        }
    }
}

using Fletchwise.App.Navigation;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Settings.Older;

/// <summary>What this game is, on a page of its own.</summary>
[Template("Prefabs/Views/Home/AboutUsView")]
public sealed class AboutUsView : ViewBase
{
    public void Back() => ViewMgr.Instance.DestroyView<AboutUsView>();

    protected override Element Build()
        => new Page { Key = "301", Back = Back, Content = new Column { Children = [Boxes.AboutUs()] } };
}

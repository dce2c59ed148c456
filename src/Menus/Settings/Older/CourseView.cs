/*
 * Lists the guide and the tutorials as rows, and sends a pressed row to the guide in the game or
 * to a page in the browser.
 */
using Fletchwise.App.Navigation;
using Fletchwise.Menus.Guide;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Settings.Older;

/// <summary>The guide for new players once more, and the tutorials.</summary>
[Template("Prefabs/Views/Home/CourseView")]
public sealed class CourseView : ViewBase
{
    public void back() => ViewMgr.Instance.DestroyView<CourseView>();

    protected override Element Build() => new Page
    {
        Key = "set_tutorials", Back = back,
        Content = new Column { Children = [new Lines { Children = Boxes.TutorialRows(Tutorials.Courses, Open) }] },
    };

    private static void Open(int title)
    {
        // Tutorials.Open only writes pages for the browser, so the guide is picked out first.
        if (title == Tutorials.Guide) NewUserGuiderManager.ins?.ReviewNewUserGuide();
        else Tutorials.Open(title);
    }
}

using Fletchwise.App.Navigation;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Controller;

/// <summary>One of the three steps from a controller in its box to one that aims.</summary>
internal static class WizardPage
{
    /// <param name="step">counted from 0</param>
    public static Page Of(int step, string key, Action back, Element content) => new()
    {
        Key = key, Back = back, Tools = [new Steps { Count = 3, Current = step }],
        Content = new Card { Padding = 32, Children = [content] },
    };

    /// <summary>Back to the device page.</summary>
    public static void End(Action back)
    {
        ViewMgr.Instance.DestroyView<SagittoView>();
        ViewMgr.Instance.DestroyView<TirevoView>();
        back();
    }
}

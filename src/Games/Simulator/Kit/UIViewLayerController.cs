/*
 * Stacks the open screens of one layer by sort orders that grow by 100 from each push to the next.
 * UIManager pushes and pops them, then calls RefreshView layer by layer from the top, handing on
 * whether the rest is covered.
 */
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>The screens that are open on one layer, the lowest first.</summary>
public sealed class UIViewLayerController : CanvasPart
{
    private const int viewSortOrderStep = 100;

    private readonly List<BaseUIView> uiViews = [];
    private int topSortOrder; // 0: there is none

    public required UIViewLayer viewLayer { get; init; }

    public void PushUIView(BaseUIView view)
    {
        var isNew = view.viewLayerController != this;
        if (!isNew)
        {
            // On top already, so there is nothing to raise.
            if (view.ViewSortOrder == topSortOrder) return;
            uiViews.Remove(view);
        }

        uiViews.Add(view);
        if (isNew)
        {
            view.viewLayerController = this;
            view.Transform.SetParent(Transform, keepWorldPose: false);
            UtilityHelper.Normalize(view.Rect);
        }

        // Gaps may stay: of 100, 200 and 300, the first becomes 400 when it is raised.
        view.ViewSortOrder = topSortOrder += viewSortOrderStep;
        if (isNew) view.OnPush();
    }

    public void PopupUIView(BaseUIView view)
    {
        if (uiViews.Remove(view))
        {
            view.ViewSortOrder = 0;
            view.viewLayerController = null;
            view.OnPopup();
        }

        // Popping 300 goes back to 200; popping 200 leaves 300.
        topSortOrder = uiViews.Count > 0 ? uiViews[^1].ViewSortOrder : 0;
    }

    /// <summary>Shows what can be seen, and hides the rest.</summary>
    /// <param name="alreadycovered">by a layer above</param>
    /// <returns>whether the layers below are covered</returns>
    public bool RefreshView(bool alreadycovered)
    {
        var covered = alreadycovered;
        for (var i = uiViews.Count - 1; i >= 0; i--)
        {
            var view = uiViews[i];
            // With alwaysUpdate a screen is shown even when covered, and may itself cover others.
            if (covered && !view.uiViewConfig.alwaysUpdate)
            {
                view.OnHide();
                continue;
            }

            view.OnShow();
            covered |= view.uiViewConfig.coverScreen;
        }

        return covered;
    }
}

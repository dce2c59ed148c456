namespace Fletchwise.Games.Archer.Eyes;

/// <summary>A way to follow an arrow.</summary>
public abstract class ArrowCameraTemplate(ArrowCamera arrowCamera)
{
    protected ArrowCamera arrowCamera { get; } = arrowCamera;

    protected IFollowedArrow arrow => arrowCamera.arrow;

    /// <summary>It leaves the archer's eye together with the arrow; else the eye sees the arrow go first.</summary>
    public virtual bool LeavesWithArrow => false;

    /// <summary>Each frame, when the arrow is where it will be seen.</summary>
    public abstract void Update();

    /// <summary>The arrow has met something, and is about to tell.</summary>
    public virtual void beforeHit() { }

    /// <summary>The camera is gone.</summary>
    public virtual void Clear() { }

    /// <param name="id">0: the next shot may come at once</param>
    public virtual void SendMsg(int id, object? msg) { }
}

using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Eyes;

/// <summary>What the aim turns. The bow camera looks at its point.</summary>
public sealed class CameraToLook : Component, IAimRig
{
    /// <summary>The first player's; null: this scene has none</summary>
    public static CameraToLook? ins => PlayerAim.First.Rig as CameraToLook;

    /// <summary>Who turns it.</summary>
    public PlayerAim Player { get; init; } = PlayerAim.First;

    /// <summary>Somebody else makes the aim of the rotation: see <see cref="onParseRotation"/>.</summary>
    public bool onlyParseRotation;

    /// <summary>See <see cref="IAimRig.TurnFor"/>; null: the aim turns as far as the controller.</summary>
    public Func<Vector3, Vector2>? TurnFor { get; init; }

    /// <summary>See <see cref="IAimRig.TurnForPoint"/>; null: the aim goes into a world.</summary>
    public Func<Vector2, Vector2>? TurnForPoint { get; init; }

    /// <summary>Who looks where it points; null: nothing does, and nobody stands here.</summary>
    public BowCamera? Follower { get; init; }

    /// <summary>The rotation without its roll, while a controller is connected that aims by its motion.</summary>
    public event Action<Quaternion>? onParseRotation { add => Player.Turned += value; remove => Player.Turned -= value; }

    public Transform point => GameObject.NeedChild("Point").Transform;

    public Quaternion localRotation { get => Transform.LocalRotation; set => Transform.LocalRotation = value; }

    bool IAimRig.OnlyTells => onlyParseRotation;

    Camera? IAimRig.Eye => Follower?.GetRenderCamera() ?? Camera.Main;

    Quaternion? IAimRig.TurnThrough(Vector2 screen) => Follower?.TurnThrough(screen);

    Vector2? IAimRig.TurnFor(Vector3 way) => TurnFor?.Invoke(way);

    Vector2? IAimRig.TurnForPoint(Vector2 screen) => TurnForPoint?.Invoke(screen);

    protected override void OnCreated() => Player.Rig = this;
}

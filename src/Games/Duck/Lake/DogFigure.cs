/*
 * Poses a dog made of five kinds of transform work: a body, a head and two arms that are scaled
 * and turned by sine waves. Build assembles the pieces, joins the figure with its Dog component
 * and hangs both into the lake. From then on PlayAnimation chooses a movement and restarts its
 * time, and OnFrame computes the pose from that time through Cheer or Laugh, which both end in
 * Pose.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>The dog as it looks over the grass: with both arms up, or laughing behind a paw.</summary>
public sealed class DogFigure : Component
{
    public const string Idle = "idle", Taunt = "chaofeng", Happy = "kaixin";

    private readonly Transform body, head, leftArm, rightArm;
    private readonly Image face;
    private string animation = Idle;
    private float seconds;

    private DogFigure(GameObject body, GameObject head, GameObject leftArm, GameObject rightArm)
    {
        (this.body, this.head) = (body.Transform, head.Transform);
        (this.leftArm, this.rightArm) = (leftArm.Transform, rightArm.Transform);
        face = head.Need<Image>();
        LeftHand = leftArm.NeedChild("Hand").Transform;
        RightHand = rightArm.NeedChild("Hand").Transform;
    }

    public Transform LeftHand { get; }

    public Transform RightHand { get; }

    /// <summary>
    /// Needs a finished lake, since it reads Picture and DuckBox. The arms must have their "Hand"
    /// children before the figure is constructed, because the constructor looks those up.
    /// </summary>
    public static Dog Build(LakePlace lake)
    {
        var body = Paper.Piece("dog-body", 128, 104, new(0, 0), new(0.5f, 0), new(0.5f, 0));
        var head = Paper.Piece("dog-happy", 144, 112, new(0, 78), new(0.5f, 0.1f), new(0.5f, 0));
        var (left, right) = (Arm("shoubi3", -50), Arm("shoubi4", 50));
        var figure = new DogFigure(body, head, left, right);
        var dog = new Dog { Figure = figure, Lake = lake };
        var place = new RectTransform
        {
            AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 0), Pivot = new(0.5f, 0), SizeDelta = new(160, 190),
        };
        _ = new GameObject("Dog", place) { Layer = Layers.Ui, With = [figure, dog], Children = [body, left, right, head] };
        // The index set below counts among the children of the picture, so the parent has to come
        // first.
        place.SetParent(lake.Picture, keepWorldPose: false);
        // The ducks that it holds lie before it.
        place.Index = lake.DuckBox.Index;
        return dog;
    }

    public void PlayAnimation(string name)
    {
        // Callers may repeat a name: the movement runs on and its sound is not started again.
        if (animation == name) return;
        (animation, seconds) = (name, 0);
        // Idle gets the laughing face too, as does any name but Happy.
        face.Sprite = Paper.Drawing(name == Happy ? "dog-happy" : "dog-laugh");
        if (name == Happy) AudioManager.PlayDogHappy(GameObject);
        else if (name == Taunt) AudioManager.PlayDogTaunt(GameObject);
    }

    protected override void OnFrame()
    {
        // Idle poses nothing, so the dog keeps the last pose that it had.
        if (animation == Idle) return;
        seconds += Clock.FrameSeconds;
        if (animation == Happy) Cheer();
        else Laugh();
    }

    private static GameObject Arm(string name, float x)
    {
        var arm = Paper.Piece("dog-arm", 34, 78, new(x, 44), new(0.5f, 0.06f), new(0.5f, 0));
        arm.Name = name;
        Paper.Spot("Hand", RectTransform.Standing(Alignment.UpperCenter, 0, 0, 0, -12)).Transform
            .SetParent(arm.Transform, keepWorldPose: false);
        return arm;
    }

    private void Cheer()
    {
        // The absolute value makes two hops of each sine wave, one about every 0.39 seconds. On
        // the ground (hop 0) the dog is squeezed to a height of 0.95; at the top it has its full
        // height.
        var hop = MathF.Abs(MathF.Sin(seconds * 8));
        Pose(hop * 5, 7 * MathF.Sin(seconds * 8), 1 - 0.05f * (1 - hop), 46 + 8 * hop, -46 - 8 * hop);
    }

    private void Laugh()
    {
        // About four shakes a second. Both arms turn to the same side here, whereas Cheer mirrors
        // them.
        var shake = MathF.Sin(seconds * 26);
        // One paw before its mouth, the other one points at the player.
        Pose(3 * shake, 4 + 3 * shake, 1 + 0.05f * shake, 62 + 5 * shake, 26 + 6 * shake);
    }

    /// <summary>
    /// Sets absolute values, so nothing adds up over the frames. Width is 2 - height: a height of
    /// 0.95 gives a width of 1.05. The 78 is the resting height of the head from Build; change both
    /// together.
    /// </summary>
    private void Pose(float lift, float tilt, float height, float leftDegrees, float rightDegrees)
    {
        body.LocalScale = new Vector3(2 - height, height, 1);
        head.LocalEuler = new Vector3(0, 0, tilt);
        head.LocalScale = new Vector3(2 - height, height, 1);
        ((RectTransform)head).AnchoredPosition = new(0, 78 + lift);
        leftArm.LocalEuler = new Vector3(0, 0, leftDegrees);
        rightArm.LocalEuler = new Vector3(0, 0, rightDegrees);
    }
}

using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>An eye in the world. Points of the screen count in pixels of the whole window from the lower left corner.</summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    /// <summary>The first running one that is tagged as the main camera; there may be none.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in Stage.Current.Cameras)
                if (camera.IsRunning && camera.GameObject.Tag == MainTag)
                    return camera;
            return null;
        }
    }

    /// <summary>Cameras with a lower number draw first.</summary>
    public float Depth { get; set; }

    /// <summary>From the lower to the upper edge.</summary>
    public float FieldOfViewDegrees { get; set; } = 60;

    /// <summary>
    /// How many metres it sees from the lower to the upper edge when it looks without perspective; null: it has perspective.
    /// </summary>
    public float? FlatHeight { get; set; }

    public float Near { get; set; } = 0.1f;

    public float Far { get; set; } = 1000;

    public ClearKind Clear { get; set; } = ClearKind.Sky;

    public Color Background { get; set; } = Color.Black;

    public int LayerMask { get; set; } = Layers.All;

    /// <summary>Something hides all that it sees: it rests, and only tells who aims where he points.</summary>
    public bool IsCovered { get; set; }

    public bool IsDrawn => IsRunning && !IsCovered;

    /// <summary>x, y, width and height in shares of the window.</summary>
    public Vector4 Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>null: it draws into the window</summary>
    public CameraTexture? Target { get; set; }

    /// <summary>The part of the window that it fills, or all of its target, in pixels from the lower left corner.</summary>
    public Vector4 PixelRectangle
    {
        get
        {
            if (Target is not null) return new Vector4(0, 0, Target.Width, Target.Height);
            var (width, height) = (Stage.Screen.Width, Stage.Screen.Height);
            return new Vector4(Viewport.X * width, Viewport.Y * height, Viewport.Z * width, Viewport.W * height);
        }
    }

    public float Aspect => PixelRectangle is { W: > 0 } pixels ? pixels.Z / pixels.W : 1;

    /// <summary>From the world to the eye, z ahead; without the size of the object that carries it.</summary>
    public Matrix4x4 View
    {
        get
        {
            var turn = Quaternion.Conjugate(Transform.Rotation);
            var view = Matrix4x4.CreateFromQuaternion(turn);
            view.Translation = turn.Times(-Transform.Position);
            return view;
        }
    }

    public void CopySettings(Camera other)
    {
        Depth = other.Depth;
        (FieldOfViewDegrees, FlatHeight) = (other.FieldOfViewDegrees, other.FlatHeight);
        (Near, Far) = (other.Near, other.Far);
        (Clear, Background) = (other.Clear, other.Background);
        LayerMask = other.LayerMask;
        (Viewport, Target) = (other.Viewport, other.Target);
    }

    /// <summary>How much it sees from the lower to the upper edge, so far ahead.</summary>
    public float HeightAt(float distance) => FlatHeight ?? 2 * distance * MathF.Tan(FieldOfViewDegrees * MathF.PI / 360);

    /// <summary>0..1 inside the camera's own rectangle; z is the distance ahead.</summary>
    public Vector3 ToViewport(Vector3 world)
    {
        var eye = Vector3.Transform(world, View);
        var height = HeightAt(eye.Z);
        if (height == 0) return new Vector3(0.5f, 0.5f, 0);
        return new Vector3(eye.X / (height * Aspect) + 0.5f, eye.Y / height + 0.5f, eye.Z);
    }

    public Vector3 ToScreen(Vector3 world)
    {
        var (view, pixels) = (ToViewport(world), PixelRectangle);
        return new Vector3(pixels.X + view.X * pixels.Z, pixels.Y + view.Y * pixels.W, view.Z);
    }

    /// <param name="screen">a point of the screen, z the distance ahead</param>
    public Vector3 ToWorld(Vector3 screen) => Transform.Position + Transform.Rotation.Times(FromEye(screen.XY(), screen.Z));

    public Ray RayThrough(Vector2 screen)
    {
        var start = FromEye(screen, 0);
        return new Ray(
            Transform.Position + Transform.Rotation.Times(start),
            Vector3.Normalize(Transform.Rotation.Times(FromEye(screen, 1) - start)));
    }

    protected internal override void OnCreated() => Stage.Cameras.Add(this);

    protected internal override void OnDestroyed() => Stage.Cameras.Remove(this);

    private Vector3 FromEye(Vector2 screen, float distance)
    {
        var (pixels, height) = (PixelRectangle, HeightAt(distance));
        return new Vector3(
            ((screen.X - pixels.X) / pixels.Z - 0.5f) * height * Aspect,
            ((screen.Y - pixels.Y) / pixels.W - 0.5f) * height,
            distance);
    }
}

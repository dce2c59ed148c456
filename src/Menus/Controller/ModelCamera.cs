/*
 * Sets a model before a camera that draws into a texture, which pages then show as a picture.
 * Derived classes supply the mesh and move the sphere frame by frame. Shared holds one instance
 * for all its users: each Load must be matched by one Unload, and the last Unload destroys it.
 */
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Controller;

/// <summary>A model that moves before a camera of its own, far below the world, for pages that show it.</summary>
public abstract class ModelCamera(MeshBuilder model, float size = 1) : Component
{
    /// <summary>
    /// The model lies on this layer and the camera's mask lets in no other, so nothing else gets
    /// into the picture.
    /// </summary>
    private const int Pixels = 512, OwnLayer = 30;
    private const float DistanceMeters = 3.4f, LensDegrees = 30;

    public CameraTexture Picture { get; } = new(Pixels, Pixels);

    protected GameObject sphere { get; } = new("Sphere")
    {
        Layer = OwnLayer, Scaled = new(size), With = [new MeshRenderer(model.ToMesh(), Surfaces.Solid())],
    };

    protected override void OnCreated()
    {
        // Both poses count from this object, so the camera stays 3.4 in front of the model however
        // far below the world they stand.
        sphere.Transform.SetParent(Transform, keepWorldPose: false);
        new GameObject("Camera")
        {
            At = new(0, 0, -DistanceMeters),
            With =
            [
                new Camera
                {
                    Target = Picture, FieldOfViewDegrees = LensDegrees, LayerMask = Layers.Mask(OwnLayer),
                    Clear = ClearKind.Colour, Background = Color.White,
                },
            ],
        }.Transform.SetParent(Transform, keepWorldPose: false);
    }

    /// <summary>One for all who look. It stands as long as somebody does.</summary>
    protected sealed class Shared<T>(Func<T> make, float metersBelow) where T : ModelCamera
    {
        private int loadCount;

        /// <summary>null: nobody looks</summary>
        public T? Ins { get; private set; }

        public T Load()
        {
            loadCount++;
            if (Ins is { } standing) return standing;
            var holder = new GameObject(typeof(T).Name) { At = new(0, -metersBelow, 0) };
            holder.Persist();
            return holder.Add(Ins = make());
        }

        public void Unload()
        {
            // An Unload without a Load changes nothing, so the count stays at 0 or above. After
            // two Loads the first Unload leaves 1 and the model stands; the second destroys it.
            if (loadCount == 0 || --loadCount > 0) return;
            Ins?.GameObject.Destroy();
            Ins = null;
        }
    }
}

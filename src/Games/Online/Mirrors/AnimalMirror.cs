using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Mirrors;
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Online.Mirrors;

/// <summary>Lets an animal do what its other self does at another machine.</summary>
internal sealed class AnimalMirror<T>(T animal) : Component where T : TargetAnimal
{
    private const float PerSecond = 15;

    private readonly Glide way = new(PerSecond);
    private AnimalSyncData<T>? inputSyncData; // null: nothing was heard of it yet

    public T Animal => animal;

    /// <summary>The last report of the animals didn't tell of this one.</summary>
    public bool isInvalid { get; set; }

    public void SetSyncData(AnimalSyncData<T> record)
    {
        if (inputSyncData is null) (animal.Transform.Position, animal.Transform.Rotation) = (record.Position, record.Rotation);
        inputSyncData = record;
        animal.uid = record.id;
        way.Report(record.Position, record.Rotation);
    }

    protected override void OnFrame()
    {
        if (inputSyncData is null || Clock.FrameSeconds <= 0) return;
        var before = Transform.Position;
        (Transform.Position, Transform.Rotation) = way.Follow(before, Transform.Rotation, Clock.FrameSeconds);
        inputSyncData.ShowOn(animal, Vector3.Distance(before, Transform.Position) / Clock.FrameSeconds);
    }
}

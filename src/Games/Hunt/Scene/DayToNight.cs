using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Hunt.Modes;

namespace Fletchwise.Games.Hunt.Scene;

/// <summary>The hour of the hunt, its set pieces and its air: wolves are hunted by night, all others by day.</summary>
internal sealed class DayToNight : Component
{
    private const float DayFogFromMeters = 25;

    // Over the ground, where wolves creep, the air is four times as thick as above it.
    private const float NightFogPerMeter = 0.06f / 4, DayFogPerMeter = 0.005f;

    /// <summary>The air of the first one is that of all.</summary>
    public required List<Camera> cameras { get; init; }

    public void EnterNight()
    {
        Fill(new Mist { PerMeter = NightFogPerMeter });
        ShowOnly("NightElements");
        // The sky of the hour has clouds of its own.
        if (GameObject.Find("NightElements/Cloud") is { } cloud) cloud.IsSwitchedOn = false;
    }

    public void EnterDay()
    {
        Fill(new Mist { PerMeter = DayFogPerMeter, FromMeters = DayFogFromMeters });
        ShowOnly("DayElements");
    }

    public void SetFogCamera(bool setValue)
    {
        foreach (var camera in cameras)
        {
            if (camera != cameras[0]) CameraCopyer.CopyMist(cameras[0], camera);
            if (camera.Get<Mist>() is { } mist) mist.Enabled = setValue;
        }
    }

    protected override void OnCreated()
    {
        if (ChallengeGameMode.IsChallengeWolf()) EnterNight();
        else EnterDay();
    }

    protected override void OnStarted()
    {
        if (BowCamera.ins?.bowCameraFixed is not { } still) return;
        cameras.Add(still.Lens);
        SetFogCamera(FogCameraToggle.isOn);
    }

    private void Fill(Mist air)
    {
        cameras[0].Get<Mist>()?.Destroy();
        cameras[0].GameObject.Add(air);
    }

    private void ShowOnly(string name)
    {
        foreach (var piece in Transform.Children) piece.GameObject.IsSwitchedOn = piece.GameObject.Name == name;
    }
}

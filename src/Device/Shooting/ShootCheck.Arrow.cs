using System.Text;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Shooting;

/// <summary>An early arrow doesn't say that it was shot: its accelerations do.</summary>
public sealed partial class ShootCheck
{
    private readonly ArrowDetector detector = new();

    /// <summary>The acceleration along the shaft, in g.</summary>
    public event Action<float>? Sampled;

    /// <summary>What an early arrow has sent, and what was made of it, to read.</summary>
    public event Action<string>? ArrowMeasured;

    /// <summary>How the arrow writes: 0 only along its shaft, 1 in all three directions.</summary>
    public int transportMode { get; set; }

    /// <summary>A block of samples.</summary>
    public void OnDataReceived(ReadOnlySpan<byte> block)
    {
        var samples = ArrowSample.ReadAll(block, hasAllAxes: transportMode == 1);
        foreach (var sample in samples)
        {
            Sampled.Tell(sample.Acceleration.Y);
            if (detector.Check(sample, Clock.GameSeconds) is { } speed) ShootArrow(speed);
        }

        if (ArrowMeasured is null || block.Length == 0) return;
        var report = new StringBuilder("byte=");
        foreach (var value in block[..^1]) report.Append(value);
        ArrowMeasured.Tell(report.Append('\n').AppendJoin("", samples).ToString());
    }

    /// <summary>Back to short samples.</summary>
    public void AdjustNormalOrHightMode()
    {
        transportMode = 0;
        BluetoothShoot.ins?.WriteData("NA");
    }

    private void ShootArrow(float speed)
    {
        const string Line = "/////////检测到射出的数据////////////：\n";
        shootSpeed = speed;
        var text = $"弓轨速度: {speed} 帧数: {detector.Shot.Count}\n箭的速度: {speed}\n{Line}{string.Concat(detector.Shot)}";
        Log.Warning(text);
        ArrowMeasured.Tell(text + Line);
        // Only a bow has an arrow.
        Shooters.FirstOf(ShotRank.ArcheryBow)?.OnShot(speed);
    }
}

using Fletchwise.Engine.Scenes;

namespace ArclumeSDK;

/// <summary>The kit's own line to the business server.</summary>
public sealed class ArclumeNetwork : Component
{
    internal void SaveCalibrateRecord(string mac, string record) => Stage.Store.Set(LocalKey(mac), record);

    /// <summary>Calls back with an empty text when there is none.</summary>
    internal void GetCalibrateRecord(string mac, Action<string> callback) => callback(Stage.Store.Text(LocalKey(mac)));

    private static string LocalKey(string mac) => $"CalibrateDataStorage_{mac}_1.0.0";
}

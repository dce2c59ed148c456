using Fletchwise.Desktop;
using Fletchwise.Desktop.Sound;
using Fletchwise.Engine.Application;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Game;

StartOptions options;
try
{
    options = StartOptions.Parse(args);
}
catch (FormatException wrong)
{
    Console.Error.WriteLine(wrong.Message);
    return 2;
}

var log = new Log();
log.WrittenAtOnce += line => Console.WriteLine($"{line.Level}: {line.Message}");
using var stage = new Stage(
    new Clock(() => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()),
    log,
    // A run that ends by itself is looked at: it goes the same way every time.
    seed: options.QuitSeconds is null ? Environment.TickCount : 1,
    new Installation(log, options.DataFolder ?? Installation.UsualDataFolder));
GameSetup.Begin(stage, new GameStart
{
    Scene = options.Scene,
    GameType = options.GameType ?? 0,
    Language = options.Language,
    IsStandalone = options.IsStandalone,
});

using var window = new GameWindow(stage, options);
using var sound = SoundDevice.Open(stage);
window.Run();
return options.QuitSeconds is not null && stage.Log.ErrorCount > 0 ? 1 : 0;

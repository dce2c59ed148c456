using Fletchwise.Desktop;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game.Gallery;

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

using var stage = new Stage();
stage.Log.WrittenAtOnce += line => Console.WriteLine($"{line.Level}: {line.Message}");
Showrooms.AddTo(stage.Scenes);
stage.Scenes.Load(options.Scene ?? "Range");

using var window = new GameWindow(stage, options);
window.Run();
return options.QuitSeconds is not null && stage.Log.ErrorCount > 0 ? 1 : 0;

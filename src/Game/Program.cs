using Engine;
using Engine.Sound;
using Engine.Tasks;
using Engine.Windowing;

var folder = Environment.GetEnvironmentVariable("FLETCH_FOLDER") ?? Platform.UsualSaveFolder("Fletch");
Enum.TryParse<DrawingWay>(Environment.GetEnvironmentVariable("FLETCH_DRAWING"), ignoreCase: true, out var drawing);

using var loudspeaker = new Loudspeaker();
using var app = new App(new Platform { SaveFolder = folder, Loudspeaker = loudspeaker });
GameAssets.Register(app.Catalogue);
app.LoadScene("Scenes/Loading").Forget();
using var window = new GameWindow(app, "Fletch", AppIcon.Draw(), drawing);
window.Run();

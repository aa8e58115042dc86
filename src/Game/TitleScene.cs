using Engine;
using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Engine.Text;
using SkiaSharp;

/// <summary>The first thing that is seen: the game's name in the evening sky.</summary>
[Template("Scenes/Loading")]
sealed class TitleScene : Component
{
    public TitleScene()
    {
        Object.Add(new Canvas
        {
            Children =
            [
                new EveningSky(),
                new Label("Fletch")
                {
                    Place = Place.Centre(1000, 300, y: -190),
                    Style = new TextStyle(220, 240, FontWeight.Bold),
                    Color = Color.Parse("#F7F1E5"),
                },
            ],
        }.Object);
    }

    protected override void OnStarted() => GoOn().Forget();

    async Task GoOn()
    {
        await Wait.RealSeconds(1.2f, DestroyToken);
        await App.Current.LoadScene("Scenes/Board");
    }

    sealed class EveningSky : Graphic
    {
        static readonly SKColor[] Colours = [Color.Parse("#1E4752"), Color.Parse("#17363F"), Color.Parse("#10242B")];

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            using var shader = SKShader.CreateLinearGradient(default, new(0, size.Height), Colours, SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader, IsDither = true };
            canvas.DrawRect(0, 0, size.Width, size.Height, paint);
        }
    }
}

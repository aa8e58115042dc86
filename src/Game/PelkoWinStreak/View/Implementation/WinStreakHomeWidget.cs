using Engine;
using Engine.Assets;
using Engine.Clips;
using Engine.Interface;
using Engine.Tasks;
using Kesh.Extensions;
using Look;

namespace PelkoWinStreak.View.Implementation;

/// <summary>Shows at the side of the home screen how many levels were won in a row.</summary>
[Template(Constants.WIDGET_NAME)]
public sealed class WinStreakHomeWidget : WinStreakViewBase
{
    const float HopHeight = 10, HopSeconds = 0.5f, GrownScale = 1.15f;

    readonly WidgetButton _widget = new("streak");
    readonly RecordTag _newRecordLabel = new();
    readonly FlyingBarbs _increaseEffect = FlyingBarbs.Upwards(scale: 1);
    readonly ClipPlayer _increase;

    public WinStreakHomeWidget()
    {
        _increase = Object.Add(new ClipPlayer
        {
            Clips =
            [
                new Clip("Increase", HopSeconds)
                    .Place(_widget.Picture.Transform, (0, default), (0.15f, new(0, HopHeight, 0)), (0.3f, default))
                    .Scale(_widget.Pill.Transform, (0, 1), (0.15f, GrownScale), (HopSeconds, 1))
                    .Call(0, () => _widget.Pill.Style = ColorStyleType.Normal)
                    .Call(HopSeconds, () => _widget.Pill.Material = WidgetButton.PillMaterial),
            ],
        });
        Add(_widget, _newRecordLabel, new Area { Place = Place.Top(0, 0, 0), Children = [_increaseEffect] });
    }

    public Button Button => _widget;

    public override void Init(int current, bool isNewRecord)
    {
        _widget.Value.Text = current.Grouped();
        _widget.Picture.Color = Color.White.WithAlpha(current > 0 ? 1 : Icon.Dimmed);
        _newRecordLabel.Active = RecordTag.IsDue(current, isNewRecord);
    }

    public override void Init() { }
    public override void DeInit() { }

    /// <param name="delay">The delay in seconds.</param>
    public void PlayIncreaseEffect(float delay) => Increase(delay).Forget();

    async Task Increase(float delay)
    {
        await Wait.Seconds(delay, DestroyToken);
        _increase.Play();
        _increaseEffect.Play();
    }
}

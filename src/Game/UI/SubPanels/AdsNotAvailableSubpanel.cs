using Engine.Assets;
using Engine.Interface;
using Engine.Tweens;
using Kesh.Services.Ui;
using Look;
using Services;

namespace UI.SubPanels;

/// <summary>Tells the player for a moment that no advertisement is available. The game doesn't use it yet.</summary>
[Template(Key)]
public sealed class AdsNotAvailableSubpanel : UiComponent, ISubpanelController
{
    public const string Key = "SubPanels/AdsNotAvailablePanel.prefab";

    Tween? _sequence;

    public AdsNotAvailableSubpanel()
    {
        Place = Place.Centre(760, 120);
        Add(new Card { Material = Surface.Inverted, Children = [new Text { Key = "Advertisement.None", Place = Place.Fill(left: Popup.Padding, right: Popup.Padding) }] });
    }

    public event Action? Closed;

    public float FlyHeight { get; init; } = 150;

    // In seconds.
    public float FlyDuration { get; init; } = 0.7f;
    public float IntervalBeforeDelete { get; init; } = 0.5f;

    public void Init()
    {
        _sequence?.End();
        _sequence = new TweenSequence()
            .Append(Rect.TweenAnchoredY(Rect.AnchoredPosition.Y + FlyHeight, FlyDuration).Ease(Ease.OutCubic))
            .Pause(IntervalBeforeDelete)
            .Call(Close)
            .LinkTo(this, LinkKind.EndWhenDisabled);
    }

    public void Close() => ServiceLocator.UI.DestroySubpanel(this);

    public void DeInit()
    {
        Closed?.Invoke();
        _sequence?.End();
        Object.Destroy();
    }

    public void SetVisible(bool visible) => Active = visible;
}

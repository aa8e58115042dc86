using DataStorage;
using Engine.Interface;
using Gameplay.Configs;
using Kesh.Services.Ui;
using Look;

namespace UI.Components.Boosters;

/// <summary>Describes the booster in use, in place of the top panel.</summary>
public sealed partial class BoosterDescriptionSubpanel : UiComponent, ISubpanelController
{
    public void Init()
    {
        // Transparent until SetVisible is called, which fades the panel in.
        _canvasGroup.Alpha = 0;
        _closeButton.Clicked += OnCloseButtonClick;
        Active = true;
    }

    public void DeInit() => _closeButton.Clicked -= OnCloseButtonClick;

    public void Setup(BoosterType type, bool canBeClosed)
    {
        var visualData = Data.Configs.Visual.GetItemVisualData(type)!;
        _closeButton.Active = canBeClosed;
        _boosterName.Key = visualData.Name;
        _boosterDescription.Key = visualData.Description;
        _boosterImage.Picture = visualData.Sprite;
    }

    public void SetVisible(bool visible)
    {
        Active = visible;
        if (visible)
            _canvasGroup.FadeIn();
    }

    static void OnCloseButtonClick() => Data.Gameplay.SelectBooster(BoosterType.None);
}

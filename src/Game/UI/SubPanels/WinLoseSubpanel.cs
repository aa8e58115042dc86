using DataStorage;
using Engine.Interface;
using Kesh.Services.Ui;
using Look;

namespace UI.SubPanels;

/// <summary>Lets developers win or lose the level at once. It is hidden until <see cref="SetVisible"/> shows it.</summary>
public sealed class WinLoseSubpanel : UiComponent, ISubpanelController
{
    const float ButtonHeight = 96, Gap = 16;

    readonly Button _winButton, _loseButton;

    public WinLoseSubpanel()
    {
        Place = Place.TopBar(2 * ButtonHeight + Gap);
        Add(_winButton = new PillButton("Win") { Style = ColorStyleType.Green, Place = Place.TopBar(ButtonHeight) },
            _loseButton = new PillButton("Lose") { Style = ColorStyleType.Hard, Place = Place.BottomBar(ButtonHeight) });
    }

    public void Init()
    {
        SetVisible(false);
        _loseButton.Clicked += OnLose;
        _winButton.Clicked += OnWin;
    }

    public void DeInit()
    {
        _loseButton.RemoveListeners();
        _winButton.RemoveListeners();
    }

    public void SetVisible(bool value) => Active = value;

    public void OnWin() => Data.Gameplay.Core.OnWin();

    public void OnLose() => Data.Gameplay.Core.OnLoseNoMoves();
}

using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Tasks;
using Kesh.Services.Ui;
using Look;
using PelkoKitWrapper;

namespace UI.Popups;

/// <summary>Asks the player to rate the game with stars. After a good rating, the game's store page opens.</summary>
[Template(ScreenNames.RateUsPopUp)]
public sealed partial class RateUsPopUp : BaseScreen
{
    int _currentRate;

    /// <summary>The number of stars that are lit at first. They can't be submitted until the player has clicked a star.</summary>
    public int InitialActiveStars { get; init; }

    public override void Init()
    {
        _submitButton.Interactable = false;
        _buttonStyleComponent.SetUp(ColorStyleType.Disable);
        foreach (var (index, button) in _starButtons.Index())
            button.Clicked += () => OnClickTo(index);
        _submitButton.Clicked += OnClickSubmit;
        _closeButton.Clicked += OnClickClose;
        SetTogglesView(Math.Max(InitialActiveStars, 0) - 1);
    }

    /// <param name="activeIndex">The index of the last star that is lit; negative for none.</param>
    void SetTogglesView(int activeIndex)
    {
        for (var i = 0; i < _stars.Length; i++)
            _stars[i].SetValueAsync(i <= activeIndex).Forget();
        _currentRate = activeIndex + 1;
    }

    void OnClickTo(int starIndex)
    {
        _buttonStyleComponent.SetUp(ColorStyleType.Green);
        _submitButton.Interactable = true;
        SetTogglesView(starIndex);
    }

    void OnClickSubmit()
    {
        Log.Info($"Rate: {_currentRate}");
        // Despite its name, this only reports the rating.
        PelkoKit.showCustomRateAppPopup(_currentRate);
        if (_currentRate >= Data.Configs.RateUsConfig.MinimalPositiveRate)
            OnUserMakePositiveRate();
        Close();
    }

    static void OnUserMakePositiveRate()
    {
        Log.Info("Open store");
        App.Current.OpenPage(PelkoKit.getLocalizedString(PelkoKit.StorePageKey));
    }

    void OnClickClose()
    {
        PelkoKit.showCustomRateAppPopup(rating: 0);
        Close();
    }
}

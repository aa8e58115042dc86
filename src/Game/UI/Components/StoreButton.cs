using Engine.Interface;
using Look;
using Services;

namespace UI.Components;

/// <summary>Leads from the home screen to the store, if there is one.</summary>
public sealed class StoreButton : Button
{
    const float Size = 150;

    public StoreButton() => Add(
        new Card { Place = Place.Top(0, Size, Size), Radius = DesignToken.At("radius.slot"), Children = [new Icon("store", 100)] },
        new Caption { Key = "HomeScreen.Store", Place = Place.Top(Size + 14, Size, 40) });

    protected override void OnCreated()
    {
        Active = UIUtility.HasScreen(ScreenNames.StoreScreen);
        Clicked += static () => ServiceLocator.UI.Show(ScreenNames.StoreScreen);
    }
}

using DataStorage;
using Engine;
using Engine.Interface;
using Gameplay.Components.Animations;
using Gameplay.Configs;
using Look;

namespace UI.Popups;

/// <summary>Explains a booster with a demonstration and a description.</summary>
public sealed class BoosterIntroduction : UiComponent
{
    const float Spacing = 32;

    readonly UiComponent _viewParent = new Well { Place = Place.Top(0, DemoBoard.Size) };
    readonly Text _description = new Sentence();

    public BoosterIntroduction()
    {
        Place = Place.TopBar(0);
        Object.Add(new VerticalList { Spacing = Spacing });
        Object.Add(new ContentFitter());
        Add(new PictureRow(_viewParent), _description);
    }

    public void Show(BoosterType type)
    {
        var visualData = Data.Configs.Visual.GetItemVisualData(type)!;
        App.Current.Catalogue.Make(visualData.ViewTemplate.Key, _viewParent.Object);
        // The magnet's description has a placeholder for the number of arrows that it removes.
        if (type == BoosterType.Magnet)
            _description.Say(visualData.Description, Data.Configs.Boosters.GetBoosterConfig<MagnetBoosterData>(type)!.RemoveRiruvu);
        else
            _description.Key = visualData.Description;
    }
}

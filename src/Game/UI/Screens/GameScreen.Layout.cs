using Kesh.Services.Ui;
using UI.Components.Boosters;
using UI.Store.Rewards;
using UI.SubPanels;

namespace UI.Screens;

partial class GameScreen
{
    readonly TopSubpanel _topPanel = new();
    readonly BoosterDescriptionSubpanel _boosterDescriptionSubpanel = new();

    public GameScreen()
    {
        Object.Add(new ScreenFadeOut());
        Add(_topPanel, BoosterPanel, _boosterDescriptionSubpanel, new RewardBoosterPanel(fromBottom: 320));
    }

    public BoosterSubpanel BoosterPanel { get; } = new();

    ISubpanelController[] Panels => field ??= [_topPanel, BoosterPanel, _boosterDescriptionSubpanel];
}

using Engine.Assets;
using Engine.Interface;
using Engine.Text;
using Kesh.Services.Ui;
using Look;
using UI.Popups;

namespace PelkoPiggyBank;

/// <summary>Says in a few words what the piggy bank does.</summary>
[Template(Constants.TUTORIAL_SCREEN_NAME)]
public sealed class PiggyBankTutorialScreen : BaseScreen
{
    const float PigHeight = 250;

    static readonly Place PigPlace = Place.Centre(296, PigHeight);

    readonly Button _continueButton = new PillButton { Key = "PiggyBank.Tutorial.Continue", Place = Place.Top(0, PillButton.Large), TakesEscape = true, TakesEnter = true };

    public PiggyBankTutorialScreen() => Add(new PopupWindow
    {
        Content = [new TitleRibbon { Key = "PiggyBank.Title", Colors = ButtonColors.Piggy }],
        Rows =
        [
            new Area { Place = Place.TopBar(PigHeight), Children = [new Icon("piggy") { Place = PigPlace }, new PiggyBlinkAnimation { Place = PigPlace }] },
            Step("trophy", "PiggyBank.Tutorial.Fill"),
            Step("coin", "PiggyBank.Tutorial.Break"),
            _continueButton,
        ],
    });

    public event Action? CloseClicked;

    public override void Init() => _continueButton.Clicked += () => CloseClicked?.Invoke();

    public override void DeInit()
    {
        base.DeInit();
        CloseClicked = null;
    }

    static Area Step(string icon, string key) => new()
    {
        Place = Place.TopBar(120),
        With = [new ReadingOrder()],
        Children =
        [
            new Icon(icon) { Place = Place.Left(0, 96, 96) },
            new Body { Key = key, Align = Align.Left, Place = Place.Fill(left: 128) },
        ],
    };
}

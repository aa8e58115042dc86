using Engine.Assets;
using Engine.Interface;
using Engine.Text;
using Kesh.Services;
using Kesh.Services.Ui;
using Look;
using Services;
using UI.Popups;

namespace PelkoPiggyBank;

/// <summary>Says in a few words what the piggy bank does.</summary>
[Template(Constants.TUTORIAL_SCREEN_NAME)]
public sealed class PiggyBankTutorialScreen : BaseScreen
{
    const float PigHeight = 250;

    static readonly Place PigPlace = Place.Centre(296, PigHeight);

    readonly Button _continueButton = new PillButton { Key = "PiggyBank.Tutorial.Continue", Place = Place.Top(0, PillButton.Large), TakesEscape = true, TakesEnter = true };
    readonly Text _breakText = new Body { Key = "PiggyBank.Tutorial.Break" };

    public PiggyBankTutorialScreen() => Add(new PopupWindow
    {
        Content = [new TitleRibbon { Key = "PiggyBank.Title", Colors = ButtonColors.Piggy }],
        Rows =
        [
            new Area { Place = Place.TopBar(PigHeight), Children = [new Icon("piggy") { Place = PigPlace }, new PiggyBlinkAnimation { Place = PigPlace }] },
            Step("trophy", new Body { Key = "PiggyBank.Tutorial.Fill" }),
            Step("coin", _breakText),
            _continueButton,
        ],
    });

    public event Action? CloseClicked;

    public override void Init()
    {
        _continueButton.Clicked += () => CloseClicked?.Invoke();
        var product = GlobalServiceContainer.Get<PiggyBankService>()!.Config.ProductID;
        if (ServiceLocator.PurchaseService.GetLocalisedPrice(product) is { Length: > 0 } price)
            _breakText.Say("PiggyBank.Tutorial.BreakFor", price);
    }

    public override void DeInit()
    {
        base.DeInit();
        CloseClicked = null;
    }

    static Area Step(string icon, Text text)
    {
        (text.Align, text.Place) = (Align.Left, Place.Fill(left: 128));
        return new() { Place = Place.TopBar(120), With = [new ReadingOrder()], Children = [new Icon(icon) { Place = Place.Left(0, 96, 96) }, text] };
    }
}

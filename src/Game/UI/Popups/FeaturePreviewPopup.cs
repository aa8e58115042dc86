using Engine.Assets;
using Engine.Tasks;
using FeaturePreview;
using Gameplay.Configs;
using Kesh.Services.Ui;
using UI.Components;

namespace UI.Popups;

/// <summary>Shows by a small board that plays by itself what is new on the next one. It can be closed once that has run through.</summary>
[Template(ScreenNames.FeaturePreviewPopup)]
public sealed partial class FeaturePreviewPopup : BaseScreen
{
    /// <summary>In seconds. A demonstration that has got stuck keeps nobody from playing.</summary>
    const float LongestWait = 15;

    BaseFeaturePreviewScenario? _scenario;

    public override void Init() => _closeButton.Clicked += Close;

    public void Show(BaseFeaturePreviewScenario scenario, FeaturePreviewConfig.FeaturePreviewPair pair)
    {
        var renderer = FeatureRendererComponent.EnsureRenderer();
        scenario.Setup(renderer);
        _scenario = scenario;
        UpdateButtonState();
        scenario.OnSeen += UpdateButtonState;
        _title.Key = pair.Title;
        _description.Key = pair.Description;
        _previewImage.Picture = renderer.RenderOutput;
        scenario.ShowTutorial();
        LetGoInTheEnd().Forget();
    }

    public override void DeInit()
    {
        EndDemonstration();
        base.DeInit();
    }

    /// <summary>Until then the board is still seen, as the popup leaves.</summary>
    protected override void OnDestroyed() => (_previewImage.Picture as IDisposable)?.Dispose();

    void UpdateButtonState() => SetCloseable(_scenario!.Seen);

    void SetCloseable(bool isCloseable)
    {
        _closeButton.Interactable = isCloseable;
        _closeButtonStyleComponent.SetUp(isCloseable ? ColorStyleType.Green : ColorStyleType.Disable, ColorStyleType.Normal);
    }

    async Task LetGoInTheEnd()
    {
        await Wait.RealSeconds(LongestWait, DestroyToken);
        SetCloseable(true);
    }

    /// <summary>Whatever has closed the popup: else it would play on with nobody looking.</summary>
    void EndDemonstration()
    {
        if (_scenario == null)
            return;
        _scenario.OnSeen -= UpdateButtonState;
        _scenario.Dispose();
        _scenario = null;
        FeatureRendererComponent.Destroy();
    }
}

using Engine.Assets;
using Engine.Tasks;
using FeaturePreview;
using Gameplay.Configs;
using Kesh.Services.Ui;
using Look;

namespace UI.Popups;

/// <summary>
/// Demonstrates what is new in the next level, on a small board that plays by itself. The popup can be closed after the
/// demonstration.
/// </summary>
[Template(ScreenNames.FeaturePreviewPopup)]
public sealed partial class FeaturePreviewPopup : BaseScreen
{
    /// <summary>The seconds after which the popup can be closed in any case, even if the demonstration is stuck.</summary>
    const float MaxWait = 15;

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
        MakeCloseableLater().Forget();
    }

    public override void DeInit()
    {
        EndDemonstration();
        base.DeInit();
    }

    /// <summary>Disposes the demonstration's picture, which is still visible while the popup closes.</summary>
    protected override void OnDestroyed() => (_previewImage.Picture as IDisposable)?.Dispose();

    void UpdateButtonState() => SetCloseable(_scenario!.Seen);

    void SetCloseable(bool isCloseable)
    {
        _closeButton.Interactable = isCloseable;
        _closeButtonStyleComponent.SetUp(isCloseable ? ColorStyleType.Green : ColorStyleType.Disable);
    }

    async Task MakeCloseableLater()
    {
        await Wait.RealSeconds(MaxWait, DestroyToken);
        SetCloseable(true);
    }

    /// <summary>Stops the demonstration, however the popup was closed. Otherwise it would continue unseen.</summary>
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

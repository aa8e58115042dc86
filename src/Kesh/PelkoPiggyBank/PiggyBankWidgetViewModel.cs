using Engine;
using Engine.Tasks;
using Kesh.Services.Ui;

namespace PelkoPiggyBank;

/// <summary>Adds the piggy bank to the home screen, and opens its screen when it is clicked.</summary>
public class PiggyBankWidgetViewModel : IDisposable
{
    readonly PiggyBankScreenViewModel _screen;
    readonly UiService _uiService;
    readonly PiggyBankService _service;
    PiggyBankWidgetBase? _widget;

    public PiggyBankWidgetViewModel(PiggyBankScreenViewModel screen, UiService uiService, PiggyBankService service)
    {
        _screen = screen;
        _uiService = uiService;
        _service = service;
        service.StateChanged += OnStateChanged;
    }

    public async Task<PiggyBankWidgetBase> CreateWidget(SceneObject parent)
    {
        _widget = await _uiService.CreateSubpanel<PiggyBankWidgetBase>(Constants.WIDGET_NAME, parent);
        _widget.Clicked += OnWidgetClicked;
        OnStateChanged(_service.Config.Enabled);
        return _widget;
    }

    public virtual void Dispose()
    {
        _service.StateChanged -= OnStateChanged;
        _widget?.Clicked -= OnWidgetClicked;
        _widget = null;
    }

    protected virtual void OnWidgetClicked(IPiggyBankWidget widget) => _screen.OpenScreen().Forget();

    protected virtual void OnStateChanged(bool enabled) => _widget?.SetVisible(enabled);
}

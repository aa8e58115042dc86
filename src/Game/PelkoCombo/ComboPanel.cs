using Engine.Assets;
using Engine.Interface;
using Kesh.Services.Ui;
using Look;

namespace PelkoCombo;

/// <summary>The place of the combo: between the pause button and the board, where no arrow is ever seen.</summary>
[Template(ComboConstants.PANEL_NAME)]
public sealed class ComboPanel : UiComponent, ISubpanelController
{
    readonly UiComponent _viewPosition = new Area { Place = Place.At(48, 206, ComboView.Size) };
    readonly UiComponent _container = new Area();
    readonly CanvasGroup _sight = new();
    Combo? _combo;
    bool _isUpdating;

    public ComboPanel()
    {
        Object.Add(_sight);
        Add(new Area { Place = Place.Column(), Children = [_viewPosition, _container] });
    }

    public ComboView? Current { get; private set; }

    /// <summary>Something else has to be read in its place.</summary>
    public bool IsCovered { set => _sight.Alpha = value ? 0 : 1; }

    public void Construct(Combo combo) => _combo = combo;

    public void PlaceView(ComboView view)
    {
        Current = view;
        view.Object.SetParent(_container.Object);
        view.Transform.Position = _viewPosition.Transform.Position;
        view.Transform.Rotation = _viewPosition.Transform.Rotation;
        ShowProgress(true);
    }

    public void Clear()
    {
        Current = null;
        ShowProgress(false);
    }

    public void ShowProgress(bool show) => _isUpdating = show;

    public void Init() { }
    public void DeInit() => Object.Destroy();
    public void SetVisible(bool visible) => Active = visible;

    protected override void OnFrame()
    {
        if (!_isUpdating || Current is not { } view || _combo is not { } combo)
            return;
        view.Progress = combo.LoseProgress;
        view.SetTimeLeft(combo.TimeLeft);
    }
}

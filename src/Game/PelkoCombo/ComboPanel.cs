using Engine.Assets;
using Engine.Interface;
using Kesh.Services.Ui;
using Look;

namespace PelkoCombo;

/// <summary>
/// Holds the view of the combo, between the pause button and the board or beside the board, where it never covers an arrow.
/// </summary>
[Template(ComboConstants.PANEL_NAME)]
public sealed class ComboPanel : UiComponent, ISubpanelController
{
    /// <summary>An empty area that marks the position of the view.</summary>
    readonly UiComponent _viewPosition = new Area();

    /// <summary>The parent of the view.</summary>
    readonly UiComponent _container = new Area();

    readonly UiComponent _stage;
    readonly CanvasGroup _fadeGroup = new();
    Combo? _combo;
    bool _isUpdating;

    public ComboPanel()
    {
        Object.Add(_fadeGroup);
        Object.Add(new WindowShape(Arrange));
        Add(_stage = new Area { Children = [_viewPosition, _container] });
    }

    public ComboView? Current { get; private set; }

    /// <summary>Sets whether the combo is hidden because something else is shown in its place.</summary>
    public bool IsCovered { set => _fadeGroup.FadeTo(value ? 0 : 1); }

    public void Construct(Combo combo) => _combo = combo;

    public void PlaceView(ComboView view)
    {
        Current = view;
        view.Object.SetParent(_container.Object);
        PlaceCurrent();
        ShowProgress(true);
    }

    public void Clear()
    {
        Current = null;
        ShowProgress(false);
    }

    /// <summary>Sets whether the view shows in each frame how much time is left.</summary>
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

    void Arrange(bool isWide)
    {
        _stage.Place = WindowShape.Stage;
        _viewPosition.Place = isWide ? Place.Left(77, ComboView.Size.X, ComboView.Size.Y, y: 250) : Place.At(48, 206, ComboView.Size);
        PlaceCurrent();
    }

    void PlaceCurrent()
    {
        Current?.Transform.Position = _viewPosition.Transform.Position;
        Current?.Transform.Rotation = _viewPosition.Transform.Rotation;
    }
}

using Engine.Tasks;
using Kesh.Services.Ui;

namespace UI.Popups;

/// <summary>Asks whether the player means it. Whoever shows it closes it after the answer.</summary>
public abstract partial class ConfirmationPopup : BaseScreen
{
    Completion<bool>? _actionCompletion;

    /// <summary>True when the player confirms. Who asks before there is an answer gets the same one.</summary>
    public Task<bool> GetConfirmation() => (_actionCompletion ??= new()).Task;

    public override void Init()
    {
        _confirmButton.Clicked += OnConfirmButtonClicked;
        _cancelButton.Clicked += OnCancelButtonClicked;
    }

    public override void DeInit()
    {
        // Closed by something else: who waits for an answer isn't left waiting.
        Answer(false);
        base.DeInit();
    }

    void OnConfirmButtonClicked() => Answer(true);
    void OnCancelButtonClicked() => Answer(false);

    void Answer(bool isConfirmed)
    {
        var asked = _actionCompletion;
        _actionCompletion = null;
        asked?.SetResult(isConfirmed);
    }
}

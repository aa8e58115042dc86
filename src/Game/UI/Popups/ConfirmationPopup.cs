using Engine.Tasks;
using Kesh.Services.Ui;

namespace UI.Popups;

/// <summary>
/// Asks the player to confirm something. The popup stays open after the answer: the code that has opened it closes it.
/// </summary>
public abstract partial class ConfirmationPopup : BaseScreen
{
    Completion<bool>? _actionCompletion;

    /// <inheritdoc cref="LoseProgressContent.OmitsHeart"/>
    public bool OmitsHeart => _losses.OmitsHeart;

    /// <summary>
    /// Returns true once the player confirms, or false once they cancel. Further calls before the answer return the same task.
    /// </summary>
    public Task<bool> GetConfirmation() => (_actionCompletion ??= new()).Task;

    public override void Init()
    {
        _confirmButton.Clicked += OnConfirmButtonClicked;
        _cancelButton.Clicked += OnCancelButtonClicked;
    }

    public override void DeInit()
    {
        // Closed without an answer, which counts as cancelled. Otherwise the caller would wait forever.
        Answer(false);
        base.DeInit();
    }

    void OnConfirmButtonClicked() => Answer(true);
    void OnCancelButtonClicked() => Answer(false);

    void Answer(bool isConfirmed)
    {
        var completion = _actionCompletion;
        _actionCompletion = null;
        completion?.SetResult(isConfirmed);
    }
}

using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace UI.Components;

/// <summary>
/// Keeps its object from being used until players can have read what has appeared. A press before that, however long it lasts, is
/// still meant for what was there before, such as an arrow.
/// </summary>
public sealed class ReadingTime : Component
{
    const float Seconds = 0.6f;

    protected override void OnCreated() => WaitAsync().Forget();

    async Task WaitAsync()
    {
        // The group still blocks the pointer. Otherwise, the next press would count as a repetition of one on what is behind the object.
        var group = Object.Add(new CanvasGroup { Interactable = false });
        await Wait.RealSeconds(Seconds, DestroyToken);
        // A press that hasn't ended yet began too early.
        await Wait.While(static () => App.Current.Input.IsPressing, DestroyToken);
        group.Interactable = true;
    }
}

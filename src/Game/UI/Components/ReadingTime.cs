using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace UI.Components;

/// <summary>
/// Keeps the pointer from reaching its object until players can have read what has appeared. A press before that, however long it
/// lasts, is still meant for what was there before, such as an arrow.
/// </summary>
public sealed class ReadingTime : Component
{
    const float Seconds = 0.6f;

    protected override void OnCreated() => WaitAsync().Forget();

    async Task WaitAsync()
    {
        var group = Object.Add(new CanvasGroup { BlocksRays = false });
        await Wait.RealSeconds(Seconds, DestroyToken);
        group.BlocksRays = true;
    }
}

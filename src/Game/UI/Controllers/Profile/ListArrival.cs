using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace UI.Controllers.Profile;

/// <summary>Scrolls a new list in from below, slightly past its upper end and back.</summary>
static class ListArrival
{
    /// <summary>The distance that a list can scroll even if all of it is visible.</summary>
    public const float MinRange = 200;

    // Scroll positions, with 1 for the upper end, and the seconds between them.
    const float Start = -0.7f, TooFar = 1.15f, RiseSeconds = 0.35f, SettleSeconds = 0.2f;

    public static async Task ScrollRoutine(ScrollView list)
    {
        await Move(list, Start, TooFar, RiseSeconds);
        await Move(list, TooFar, 1, SettleSeconds);
        list.Position = 1;
    }

    static async Task Move(ScrollView list, float from, float to, float seconds)
    {
        for (var elapsed = 0f; elapsed < seconds;)
        {
            elapsed += Time.Delta;
            list.Position = float.Lerp(from, to, MathF.Min(elapsed / seconds, 1));
            await Wait.Frame(list.DisableToken);
        }
    }
}

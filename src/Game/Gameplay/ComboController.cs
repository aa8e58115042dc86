using Kesh.Services;

namespace Gameplay;

/// <summary>Lets the combo know what happens on the board. As the combo doesn't count yet, it has nothing to tell.</summary>
public sealed class ComboController : IService
{
    /// <summary>The level is won: what still leaves the board doesn't count.</summary>
    public void StopUpdate() { }
}

using Engine.Interface;
using LavaQuestEventUI.Components;
using Look;
using Services.Profile;

namespace Kesh.LavaQuestEventUI.Components;

/// <summary>
/// The view of a bird among many others, which sets its own size. The player's own bird is larger and has a label.
/// </summary>
public sealed class PlayerAvatarViewWithBackgroundComponent : PlayerAvatarViewComponent
{
    const float PillHeight = 48, PillBelow = 16;

    readonly YouPill _playerBackground = new(PillHeight) { Active = false, Place = Place.Bottom(-PillBelow, Pill.FittingWidth, PillHeight) };

    public PlayerAvatarViewWithBackgroundComponent() => Add(_playerBackground);

    /// <summary>The radius of the disc of every bird but the player's.</summary>
    public float Radius { get; init; } = 42;

    public float PlayerRadius { get; init; } = 68;

    /// <summary>Whether the ring of the player's bird is golden.</summary>
    public bool IsPlayerGold { get; init; }

    public override void SetupPlayer(IPlayerViewData data)
    {
        base.SetupPlayer(data);
        var isPlayer = data.Id == UserViewData.USER_ID;
        _playerBackground.Active = isPlayer;
        Avatar.IsGold = isPlayer && IsPlayerGold;
        Rect.Size = new(2 * (isPlayer ? PlayerRadius : Radius));
    }
}

using Engine.Interface;
using LavaQuestEventUI.Components;
using Look;
using Services.Profile;

namespace Kesh.LavaQuestEventUI.Components;

/// <summary>A bird among others. The player's own is larger and has a label.</summary>
public sealed class PlayerAvatarViewWithBackgroundComponent : PlayerAvatarViewComponent
{
    const float PillHeight = 48, PillBelow = 16;

    readonly YouPill _playerBackground = new(PillHeight) { Active = false, Place = Place.Bottom(-PillBelow, 0, PillHeight) };

    public PlayerAvatarViewWithBackgroundComponent() => Add(_playerBackground);

    /// <summary>Of the whole disc.</summary>
    public float Radius { get; init; } = 42;

    public float PlayerRadius { get; init; } = 68;

    /// <summary>The player's ring is golden.</summary>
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

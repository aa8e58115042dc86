using Engine.Interface;
using Engine.Tasks;
using Kesh.Services;
using Look;
using Services;
using Services.Profile;

namespace LavaQuestEventUI.Components;

/// <summary>The view of a participant of the lava quest.</summary>
public abstract class PlayerViewComponent : UiComponent
{
    public IPlayerViewData? PlayerViewData { get; private set; }

    public virtual void SetupPlayer(IPlayerViewData data) => PlayerViewData = data;
}

/// <summary>Shows a participant as a bird in a ring.</summary>
public class PlayerAvatarViewComponent : PlayerViewComponent
{
    public PlayerAvatarViewComponent() => Add(Avatar);

    public BirdDisc Avatar { get; } = new();

    public override void SetupPlayer(IPlayerViewData data)
    {
        base.SetupPlayer(data);
        SetupAvatarAsync(data.AvatarId).Forget();
    }

    public void SetupAvatar(Picture? sprite) => Avatar.Bird = sprite;

    async Task SetupAvatarAsync(string avatarId) => SetupAvatar(await GlobalServiceContainer.Get<IAvatarImagesProviderService>()!.GetAvatarAsync(avatarId));
}

/// <summary>Shows the player's own bird.</summary>
public sealed class UserAvatarViewComponent : PlayerAvatarViewComponent
{
    /// <summary>Whether the view takes the size of the bird's picture. The game itself doesn't use this.</summary>
    public bool SetNativeSizeAfter { get; init; }

    public override void SetupPlayer(IPlayerViewData data)
    {
        base.SetupPlayer(data);
        if (SetNativeSizeAfter && Avatar.Bird is { } bird)
            Rect.Size = bird.Size;
    }

    protected override void OnCreated() => SetupPlayer(ServiceLocator.ProfileDisplay.GetUserViewData());
}

using DataStorage;
using Engine.Interface;
using Kesh.Services;

namespace Services.Profile;

/// <summary>Provides the pictures of those who take part in an event.</summary>
public interface IAvatarImagesProviderService : IService
{
    /// <param name="id">The id of the participant's avatar, not of the participant.</param>
    Task<Picture?> GetAvatarAsync(string id);
}

/// <summary>Uses the birds of the profile as pictures.</summary>
public sealed class AvatarImagesProviderService : IAvatarImagesProviderService
{
    public Task<Picture?> GetAvatarAsync(string id) => Task.FromResult(Data.Configs.Profile.AvatarSpriteStorage.GetIconSprite(id));
}

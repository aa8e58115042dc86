using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Engine.Assets;
using Gameplay.Configs;
using Infrastructure.Purchase;
using Kesh.Configs;
using Kesh.Store.Purchases;
using PelkoKitWrapper;
using UI.Controllers.Profile;
using Ui.Store;

namespace Tools.Content;

/// <summary>
/// Checks that everything to which a configuration refers exists: templates by their keys, names marked with
/// <see cref="RefersToAttribute"/>, the birds, frames and badges of rewards, and the hints of locked badges.
/// </summary>
sealed class ReferenceCheck(string file, KnownNames known)
{
    static readonly Assembly[] OwnAssemblies = [typeof(ReferenceCheck).Assembly, typeof(RefersToAttribute).Assembly];

    readonly List<ContentFault> _faults = [];

    public static IReadOnlyList<ContentFault> Run(string file, object record, KnownNames known)
    {
        var check = new ReferenceCheck(file, known);
        check.CheckMembers(record, "");
        return check._faults;
    }

    void Check(object? value, string place)
    {
        if (value is AssetReference reference)
            CheckReference(reference, place);
        else if (value is IEnumerable items and not string)
            foreach (var (index, item) in items.Cast<object?>().Index())
                Check(item, $"{place}[{index}]");
        else if (value != null && !value.GetType().IsEnum && OwnAssemblies.Contains(value.GetType().Assembly))
            CheckMembers(value, place + ".");
    }

    void CheckMembers(object record, string place)
    {
        if (record is ProductRewardData { RewardType: var name, Id: var id })
            CheckReward(name.GetRewardType(), id, place);
        else if (record is Reward reward)
            CheckReward(reward.Type, reward.Id, place);
        else if (record is BadgesOptionData { ShowLocked: true } badge && ProfileBadgePopupController.LockOf(badge) != BadgeLockType.None)
            CheckHint(badge, place + nameof(badge.ID));
        foreach (var member in record.GetType().GetProperties())
        {
            // Skips computed members, and the local default text, which isn't used after loading.
            if (!member.GetMethod!.IsDefined(typeof(CompilerGeneratedAttribute)) || member.Name == nameof(ConfigWithJson<>.LocalConfig))
                continue;
            var value = member.GetValue(record);
            if (member.GetCustomAttribute<RefersToAttribute>() is { } reference)
                foreach (var text in value as IEnumerable<string?> ?? [value as string])
                    CheckName(text, reference.Kind, place + member.Name);
            else
                Check(value, place + member.Name);
        }
    }

    /// <summary>Checks that the item exists if the reward is one for the player's profile.</summary>
    void CheckReward(RewardType type, string? id, string place)
    {
        var kind = type switch
        {
            RewardType.ProfileAvatar => "bird",
            RewardType.ProfileFrame => "frame",
            RewardType.ProfileBadge => "badge",
            _ => null,
        };
        if (kind != null)
            CheckName(id ?? "", kind, place + nameof(Reward.Id));
    }

    void CheckHint(BadgesOptionData badge, string place)
    {
        var key = ProfileBadgePopupController.HintKey + badge.ID;
        CheckName(key, "text", place);
        if (badge is { UnlockLevel: <= 0, WinStreak: <= 0 } && PelkoKit.getLocalizedString(key).Contains("{0}"))
            _faults.Add(new(file, place, $"the text \"{key}\" has a number, but the badge has neither a level nor a streak"));
    }

    void CheckReference(AssetReference reference, string place)
    {
        if (!reference.IsEmpty && !App.Current.Catalogue.Has(reference.Key))
            Add(place, reference.Key, "the catalogue has no");
    }

    void CheckName(string? name, string kind, string place)
    {
        if (name != null && !known.Has(kind, name))
            Add(place, name, $"there is no {kind}");
    }

    void Add(string place, string missing, string reason) => _faults.Add(new(file, place, $"{reason} \"{missing}\""));
}

using DataStorage;
using Engine;
using Kesh.Services;

namespace Services.InfiniteMovesBooster;

/// <summary>For a while, neither moves nor seconds count.</summary>
public sealed class InfiniteMovesService : IService
{
    DateTime _expireDate;

    public bool IsActive => _expireDate > App.Now && Data.Configs.Boosters.InfiniteMovesEnable;

    public void Init() => _expireDate = Data.Meta.InfiniteMovesExpireDate.Value;

    public void DeInit() { }
}

using Services;

namespace Infrastructure.Loading;

public sealed class BootstrapServicesLoadingStep : ILoadingGameStep
{
    public Task Execute()
    {
        ServicesBootstrapper.Bootstrap();
        return Task.CompletedTask;
    }
}

using Engine.Tasks;

namespace Kesh.Infrastructure.Sequence;

/// <summary>A step on the way from one level to the next.</summary>
public interface ILevelSequenceElement
{
    /// <summary>Raised once, when the next step may begin.</summary>
    event Action? Finished;

    /// <param name="context">What the steps of a sequence tell each other.</param>
    void Start(Dictionary<string, object?> context);
}

/// <summary>A step without which there is nothing to play: when it fails, the player is told instead of led on.</summary>
public interface IVitalElement : ILevelSequenceElement;

/// <summary>A step that is done as soon as it has started.</summary>
public abstract class InstantElement : ILevelSequenceElement
{
    public event Action? Finished;

    public void Start(Dictionary<string, object?> context)
    {
        Run(context);
        Finished?.Invoke();
    }

    protected abstract void Run(Dictionary<string, object?> context);
}

/// <summary>A step that takes time: it is done when its task is, also when that was cancelled.</summary>
public abstract class LastingElement : ILevelSequenceElement
{
    public event Action? Finished;

    /// <summary>Raised instead of <see cref="Finished"/>.</summary>
    internal event Action<Exception>? Failed;

    public void Start(Dictionary<string, object?> context) => RunToEnd(context).Forget();

    protected abstract Task Run(Dictionary<string, object?> context);

    async Task RunToEnd(Dictionary<string, object?> context)
    {
        try
        {
            await Run(context);
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error) when (Failed != null)
        {
            Failed(error);
            return;
        }
        Finished?.Invoke();
    }
}

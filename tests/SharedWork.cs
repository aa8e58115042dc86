using System.Collections;
using Xunit.Sdk;
using Xunit.v3;

// Only one game runs in a process, so its tests run one after the other.
[assembly: CaptureConsole]
[assembly: Parallelization(Mode = ParallelMode.None)]
[assembly: TestCaseOrderer(typeof(SharedWork))]

/// <summary>
/// Several processes run the tests of a project together: each takes the next one that no other has taken. `./test` names the
/// folder where they note that; without it one process runs them all.
/// </summary>
sealed class SharedWork : ITestCaseOrderer
{
    static readonly string? Taken = Environment.GetEnvironmentVariable("FLETCH_TESTS_TAKEN");

    public IReadOnlyCollection<T> OrderTestCases<T>(IReadOnlyCollection<T> testCases) where T : notnull, ITestCase =>
        Taken == null ? testCases : new Untaken<T>(testCases);

    static bool Take(ITestCase test)
    {
        try
        {
            File.Open(Path.Combine(Taken!, test.UniqueID), FileMode.CreateNew).Dispose();
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// <summary>Takes each test only when its turn has come.</summary>
    sealed class Untaken<T>(IReadOnlyCollection<T> tests) : IReadOnlyCollection<T> where T : ITestCase
    {
        public int Count => tests.Count;
        public IEnumerator<T> GetEnumerator() => tests.Where(test => Take(test)).GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }
}

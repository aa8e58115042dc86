using Xunit.Sdk;
using Xunit.v3;

// Only one game runs in a process, so the tests of a project run one after the other.
[assembly: Parallelization(Mode = ParallelMode.None)]

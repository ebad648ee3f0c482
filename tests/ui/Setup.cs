// There is one main thread in the program, and the toolkit keeps lists for the whole of it.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

// A window that closes shuts SDL down, also under a sound that another test is playing.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

// The clock, the log and the scenes are one for the whole process.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Tests;

public class RepositoryTests
{
    [Fact]
    public void Cultures_are_the_same_on_every_machine() =>
        Assert.Equal("1.5", 1.5.ToString(new System.Globalization.CultureInfo("zh-CN")));
}

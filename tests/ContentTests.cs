using Engine;
using Game;

namespace Tests;

/// <summary>Holds what artists and designers edit to what the code expects of it. Each fault names its file and line.</summary>
public class ContentTests : EngineTest
{
    public ContentTests()
    {
        Faults.Forget();
        GameContent.Register();
    }

    [Fact]
    public void Every_template_resolves()
    {
        foreach (string name in Templates.Names.ToList()) Templates.Find(name);
        Errors.Clear();
        Assert.True(Faults.Found.Count == 0, "\n" + string.Join('\n', Faults.Found));
    }
}

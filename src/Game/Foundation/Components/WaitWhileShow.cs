namespace Game;

/// <summary>Lets a routine wait as long as something is shown.</summary>
public sealed class WaitWhileShow(Func<bool> m_Predicate) : Wait
{
    protected override bool Over(double begun) => !m_Predicate();
}

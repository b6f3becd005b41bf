namespace Backend;

/// <summary>An event of which each player's doings are kept until the week ends.</summary>
abstract class WeeklyEvent : Service
{
    protected EventRun Run => Me.Run(GetType().Name);
}

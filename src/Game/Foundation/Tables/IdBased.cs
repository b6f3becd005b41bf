namespace Game;

/// <summary>A row that is found by its id.</summary>
public class IdBased
{
    public int Id;
}

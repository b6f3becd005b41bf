namespace Game;

/// <summary>What a page asks of the anniversary's hub.</summary>
public interface IAniversaryPageEventHandler
{
    void ToggleTabVisible(bool flag);
    void ToggleMaskVisible(bool flag);
}

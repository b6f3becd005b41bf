namespace Game;

/// <summary>On a screen that others fill. Where it is shown alone it fills itself, so that it can be seen and tried.</summary>
public interface IExample
{
    void ShowExample();
}

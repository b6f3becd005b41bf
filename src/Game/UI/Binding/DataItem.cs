namespace LightUI;

/// <summary>A value in a <see cref="CommonDataCollection"/>.</summary>
public class DataItem
{
    public object? val;
}

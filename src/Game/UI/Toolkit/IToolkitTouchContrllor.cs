namespace Game;

/// <summary>A screen that several others can keep from being touched.</summary>
public interface IToolkitTouchContrllor
{
    /// <summary>An answer of the servers is waited for.</summary>
    void OnWatingChange(bool value);
    void SetTouchable(bool value);

    /// <summary>False while other pages cover it.</summary>
    void SetUIEffectTouchable(bool value);
    void RefreshTouchable();
}

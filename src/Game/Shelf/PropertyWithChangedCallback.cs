namespace Game;

/// <summary>A value that tells when it became another one.</summary>
public class PropertyWithChangedCallback<T>
{
    T _value;

    public Delegates.VoidCallback? OnChanged;

    public T Value
    {
        get => _value;
        set
        {
            if (EqualityComparer<T>.Default.Equals(_value, value)) return;
            _value = value;
            OnChanged?.Invoke();
        }
    }

    public static implicit operator T(PropertyWithChangedCallback<T> property) => property._value;
}

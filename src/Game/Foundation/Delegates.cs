namespace Game;

/// <summary>The callback types that subsystems pass to each other. Null means that nobody is to be told.</summary>
public static class Delegates
{
    public delegate void VoidCallback();
    public delegate void FloatCallback(float value);
    public delegate void UIntCallback(uint value);
    public delegate void IntCallback(int value);
    public delegate void ObjectCallback<in T>(T value);
    public delegate void ObjectCallback2<in T1, in T2>(T1 first, T2 second);
}

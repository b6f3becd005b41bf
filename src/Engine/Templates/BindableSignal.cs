namespace Engine;

/// <summary>An event that templates can bind to calls. Those come before the listeners of code.</summary>
public abstract class BindableSignal
{
    internal List<Binding>? Bindings { get; set; }

    private protected void CallBindings(object? value)
    {
        foreach (Binding binding in Bindings!.ToArray())
            try { binding.Call(value); }
            catch (Exception error) { Log.Exception(error, binding.ToString()); }
    }
}

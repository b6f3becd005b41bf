using MoonSharp.Interpreter;
using MoonSharp.Interpreter.Debugging;

namespace Game;

/// <summary>
/// Where a hot-fix script lives: no files, no processes, no loading of further code, and of the game only what <see cref="LuaBindings"/>
/// hands in. The first call that fails or doesn't end sets the script aside.
/// </summary>
sealed class LuaSandbox
{
    /// <summary>A fraction of a second: far more than any frame can afford.</summary>
    const int c_MostInstructions = 1_000_000;

    readonly Script m_Script = new(CoreModules.Preset_SoftSandbox & ~CoreModules.Dynamic);
    readonly Watchdog m_Watchdog = new();
    readonly Action m_OnSetAside;
    int m_Depth;
    bool m_SetAside;

    public LuaSandbox(Action onSetAside)
    {
        m_OnSetAside = onSetAside;
        m_Script.Options.DebugPrint = static text => Debugger.Log(text);
        m_Script.Registry[nameof(LuaSandbox)] = LuaBindings.Opaque(this);
        m_Script.AttachDebugger(m_Watchdog);
        LuaBindings.HandIn(m_Script);
    }

    /// <summary>Throws a <see cref="FormatException"/> where the text is no Lua.</summary>
    public LuaHotFixManager.LuaChunkFunction Compile(string text)
    {
        try
        {
            DynValue chunk = m_Script.LoadString(text, codeFriendlyName: "chunk");
            return () => Call(chunk);
        }
        catch (InterpreterException error) { throw new FormatException(error.DecoratedMessage ?? error.Message, error); }
    }

    /// <summary>The only way from the game into a script, for its chunks as for the callbacks that it hands out.</summary>
    public static void Call(DynValue function, params object?[] arguments) =>
        ((LuaSandbox)function.Function.OwnerScript.Registry[nameof(LuaSandbox)]).Run(function, arguments);

    void Run(DynValue function, object?[] arguments)
    {
        if (m_SetAside) return;
        if (m_Depth++ == 0) m_Watchdog.Left = c_MostInstructions;
        try
        {
            // A script that calls itself through the game would otherwise use up the thread's stack, which nothing can catch.
            System.Runtime.CompilerServices.RuntimeHelpers.EnsureSufficientExecutionStack();
            m_Script.Call(function, arguments);
        }
        catch (Exception error)
        {
            if (!m_SetAside) Debugger.LogError($"The hot-fix script is set aside: {(error as InterpreterException)?.DecoratedMessage ?? error.Message}");
            (m_SetAside, m_Watchdog.Left) = (true, 0);
            m_OnSetAside();
        }
        finally { m_Depth--; }
    }

    /// <summary>A debugger is asked before every instruction, also in coroutines and callbacks, and what it throws no script can catch.</summary>
    sealed class Watchdog : IDebugger
    {
        public int Left;

        public bool IsPauseRequested() => --Left < 0 ? throw new TimeoutException("it doesn't end") : false;

        public DebuggerAction GetAction(int ip, SourceRef sourceref) => new() { Action = DebuggerAction.ActionType.Run };
        public DebuggerCaps GetDebuggerCaps() => 0;
        public bool SignalRuntimeException(ScriptRuntimeException ex) => false;
        public List<DynamicExpression> GetWatchItems() => [];
        public void SetDebugService(DebugService debugService) { }
        public void SetSourceCode(SourceCode sourceCode) { }
        public void SetByteCode(string[] byteCode) { }
        public void SignalExecutionEnded() { }
        public void Update(WatchType watchType, IEnumerable<WatchItem> items) { }
        public void RefreshBreakpoints(IEnumerable<SourceRef> refs) { }
    }
}

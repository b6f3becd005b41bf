using System.Runtime.InteropServices;

namespace Game;

/// <summary>Calls into a native library that is loaded while the game runs. A handle or an address of 0 is none.</summary>
public static class NativeWin32
{
    public static nint LoadLibrary(string fileName) => NativeLibrary.TryLoad(fileName, out nint library) ? library : 0;

    public static bool FreeLibrary(nint library)
    {
        NativeLibrary.Free(library);
        return library != 0;
    }

    public static nint GetProcAddress(nint library, string name) => library != 0 && NativeLibrary.TryGetExport(library, name, out nint address) ? address : 0;

    /// <summary>Calls the procedure that is named like the delegate.</summary>
    public static TResult? Invoke<TResult, TProcedure>(nint library, params object[] pars) where TProcedure : Delegate
    {
        nint address = GetProcAddress(library, typeof(TProcedure).Name);
        if (address != 0) return (TResult?)Marshal.GetDelegateForFunctionPointer<TProcedure>(address).DynamicInvoke(pars);
        Debugger.LogWarning($"Could not gain reference to method address:{typeof(TProcedure).Name}");
        return default;
    }

    public static void Invoke<TProcedure>(nint library, params object[] pars) where TProcedure : Delegate => Invoke<object, TProcedure>(library, pars);
}

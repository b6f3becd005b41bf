Console.Error.WriteLine("Say which tool to run."); return 2;

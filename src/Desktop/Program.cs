Console.WriteLine("Fletchwise");
